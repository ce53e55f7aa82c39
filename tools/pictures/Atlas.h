#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Packer.h"
#include "Painting.h"
#include "PaintingStore.h"

// Lays paintings on pages and writes these, with pictures.json that tells the game where each one is.
// Equal pictures share their place; pages that would come out the same are left alone. What players download
// is written once more, as the bundles that the server gives out: each with its pages and its own list.
class Atlas {
public:
    void add(Painting painting) { paintings_.push_back(std::move(painting)); }
    void write(const std::filesystem::path& folder, const std::filesystem::path& bundles,
               PaintingStore& store);

private:
    struct Place {
        size_t page = 0;
        int x = 0, y = 0;
    };
    struct Page {
        std::string file, bundle;
        Packer packer;
        int width = 0, height = 0;
        std::vector<size_t> members;
    };
    void layOut();
    void putOnPage(const std::string& group, size_t painting, std::vector<size_t>& pagesOfGroup);
    void tighten(size_t page);
    void writePage(const Page& page, const std::filesystem::path& folder, PaintingStore& store) const;
    void writeBundles(const std::filesystem::path& pages, const std::filesystem::path& folder) const;
    std::string contents(const std::string* bundle = nullptr) const;  // of all pictures, or of one bundle's

    std::vector<Painting> paintings_;
    std::vector<Place> places_;  // of each painting
    std::vector<Page> pages_;
};
