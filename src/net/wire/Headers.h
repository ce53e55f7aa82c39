#pragma once

// The HTTP headers of the server's API.
namespace Headers {
// of requests; CLIENT and DEBUG are always "TRUE", and our server reads neither
inline constexpr const char *CLIENT = "X-POMU-CLIENT", *DEBUG = "X-QAZ-DEBUG",
                            *SESSION_ID = "X-POMU-SESSION-ID", *DEVICE_TIME = "X-POMU-DEVICE-TIME",
                            *APP_VERSION = "X-POMU-APP-VERSION", *PLATFORM = "X-POMU-PLATFORM";
// of answers
inline constexpr const char *ERROR_CODE = "X-POMU-ERROR-CODE", *SERVER_TIMESTAMP = "X-POMU-SERVER-TIMESTAMP",
                            *JSON_VERSION = "X-Pomu-Master-Json-Version",
                            *ASSET_VERSION = "X-Pomu-Asset-Bundle-Version", *LOCATION = "Location",
                            *LAST_MODIFIED = "Last-Modified";
}  // namespace Headers
