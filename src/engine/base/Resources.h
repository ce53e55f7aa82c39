#pragma once

#include <string>

// The game's own files, by their paths within its resources, such as "Json/item.json", and those of the
// bundles that were downloaded. A bundle is a tar archive.
void setResourceFolder(const std::string& folder);
std::string readText(const std::string& resource);  // Error when there is none
bool hasResource(const std::string& resource);

// Where a resource is stored, in a file or in a part of a bundle, for reading it later or in another thread.
struct FilePart {
    std::string file;
    std::size_t at = 0, size = std::string::npos;
    bool isWhole() const { return size == std::string::npos; }
    std::string read() const;
};
FilePart findResource(const std::string& resource);  // Error when there is none

// Makes the files in a bundle available as resources; the game's own files come first. Returns false if
// `file` is no bundle. One opened earlier under the same name is replaced.
bool openBundle(const std::string& name, const std::string& file);
void closeBundle(const std::string& name);

// Calls `tell` whenever a bundle was opened or closed. To be defined as a static object.
struct BundleWatcher {
    explicit BundleWatcher(void (*tell)(const std::string& name, bool open));
};
