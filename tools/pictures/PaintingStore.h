#pragma once

#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <set>
#include <string>

#include "Painting.h"

// Keeps finished paintings, also between runs, by what they were made of. When several ask for the same new
// one, one of them paints it and the others wait.
class PaintingStore {
public:
    PaintingStore(std::filesystem::path folder, std::string version);
    Painting get(const std::string& ingredients, const std::function<Painting()>& paint);
    void forgetUnused() const;

private:
    std::filesystem::path folder_;
    std::string version_;  // another one paints everything anew
    std::set<std::string> used_, inWork_;
    std::mutex lock_;
    std::condition_variable finished_;
};
