#pragma once

#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <set>
#include <string>

#include "Painting.h"

// Keeps finished paintings and pages by what they were made of: between runs, and for all checkouts of the
// game on this machine. When several ask for the same new one, one of them makes it and the others wait.
class PaintingStore {
public:
    explicit PaintingStore(std::string version);  // in the user's cache folder
    Painting get(const std::string& ingredients, const std::function<Painting()>& paint);
    std::string getBytes(const std::string& ingredients, const std::function<std::string()>& make);
    // What nobody asked for in two weeks, and what was asked for longest ago when all are larger than `room`.
    void forgetOld(std::uintmax_t room = 1 << 30) const;

private:
    std::filesystem::path folder_;
    std::string version_;  // another one paints everything anew
    std::set<std::string> inWork_;
    std::mutex lock_;
    std::condition_variable finished_;
};
