#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "Painting.h"

// Keeps finished paintings between runs, by the fingerprint of what they were made of.
class PaintingStore {
public:
    explicit PaintingStore(std::filesystem::path folder);
    Painting get(const std::string& fingerprint, const std::function<Painting()>& paint) const;
    void keepOnly(const std::vector<std::string>& fingerprints) const;

private:
    std::filesystem::path folder_;
};
