#pragma once

#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <set>
#include <string>

#include "Painting.h"

// A cache of finished paintings and pages on the disk, for all checkouts of the game on this machine. The
// key tells all that they are made of. When several threads ask for the same new one, one of them makes it
// and the others wait.
class PaintingStore {
public:
    explicit PaintingStore(std::string version);  // in the user's cache folder
    Painting get(const std::string& key, const std::function<Painting()>& paint);
    std::string getBytes(const std::string& key, const std::function<std::string()>& make);
    // Deletes files that weren't used for two weeks, and those used longest ago if all take more than `room`
    // bytes.
    void forgetOld(std::uintmax_t room = 1 << 30) const;

private:
    std::filesystem::path folder_;
    std::string version_;  // part of each key: a new version paints everything anew
    std::set<std::string> inWork_;
    std::mutex lock_;
    std::condition_variable finished_;
};
