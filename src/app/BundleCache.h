#pragma once

#include <string>

// The bundles that this device has downloaded, in a folder beside the player's preferences. Each version has
// a file of its own, named by the bundle and the MD5 digest of its content.
struct BundleCache {
    static bool IsPlainName(const std::string& name);  // "deco": it can't lead out of the folder
    static bool Has(const std::string& name, const std::string& hash);
    static bool IsSound(const std::string& name, const std::string& hash);  // the file still matches the hash
    static std::string PathOf(const std::string& name, const std::string& hash);
    // False if the file can't be written, such as on a full disk.
    static bool Store(const std::string& name, const std::string& hash, const std::string& content);
    static void Forget(const std::string& name);  // all its versions
    static void Clear();
};
