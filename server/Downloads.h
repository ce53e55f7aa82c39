#pragma once

#include <map>
#include <string>

#include "engine/base/List.h"

struct LinksEntity;
struct ServerAsset;

// Plain files that the game downloads or shows: bundles of pictures and sounds with their manifest, single
// pictures, the notices, and the pages about the game. All of them are read when the server starts.
class Downloads {
public:
    struct File {
        std::string type;  // "text/html"
        std::string content;
        std::string changedAt;  // as HTTP writes dates
        std::string checksum;   // MD5; only for what bundles() lists
    };

    // The folder must be the one that setResourceFolder() was given, since readText() reads the files.
    explicit Downloads(const std::string& contentFolder);
    const File* find(const std::string& path) const;  // null when there is none

    // `address` is this server's base URL, as the client calls it, with a slash at its end.
    List<Ref<ServerAsset>> bundles(const std::string& address) const;
    Ref<LinksEntity> links(const std::string& address) const;

private:
    void addBundles(const std::string& folder);
    void addPictures(const std::string& folder);
    void addPages(const std::string& folder);

    std::map<std::string, File> files;  // by path
};
