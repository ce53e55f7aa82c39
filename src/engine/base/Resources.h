#pragma once

#include <string>

// The game's own files, by their paths within its resources, such as "Json/item.json", and those of the
// bundles that were downloaded. A bundle is a tar archive.
void setResourceFolder(const std::string& folder);
std::string readText(const std::string& resource);  // Error when there is none
bool hasResource(const std::string& resource);

// Where a resource lies, for who reads it later or in another thread.
struct FilePart {
    std::string file;
    std::size_t at = 0, size = std::string::npos;
    bool isWhole() const { return size == std::string::npos; }
    std::string read() const;
};
FilePart findResource(const std::string& resource);  // Error when there is none

// What it holds is found by its names from now on, unless the game has a file of its own by that name. False
// if the file is no bundle. The same name opened again replaces it.
bool openBundle(const std::string& name, const std::string& file);
void closeBundle(const std::string& name);

// Tells of each bundle that is opened or closed; a static object in the file that wants to know.
struct BundleWatcher {
    explicit BundleWatcher(void (*tell)(const std::string& name, bool open));
};
