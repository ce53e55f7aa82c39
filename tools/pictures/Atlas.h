#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Painting.h"

// Lays paintings on pages and writes these, with pictures.json that tells the game where each one is.
// Pages that would come out the same are left alone.
class Atlas {
public:
    void add(Painting painting) { paintings_.push_back(std::move(painting)); }
    void write(const std::filesystem::path& folder);

private:
    struct Place {
        size_t painting;
        int page, x, y;
    };
    struct Page {
        std::string file, bundle;
        int width = 0, height = 0;
        std::vector<Place> places;
    };
    void layOut();
    void writePage(const Page& page, const std::filesystem::path& folder) const;
    std::string contents() const;

    std::vector<Painting> paintings_;
    std::vector<Page> pages_;
};
