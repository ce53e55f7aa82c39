#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Packer.h"
#include "Painting.h"
#include "PaintingStore.h"

// Packs paintings into texture pages and writes these, with pictures.json, which tells the game where each
// picture is. Equal pictures with the same `page` share their place, and files that wouldn't change aren't
// written. Pages that players download are written a second time, as the bundles that the server offers: each
// with its pages and its own list.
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
    std::string contents(const std::string* bundle = nullptr) const;  // pictures.json, or a bundle's own list

    std::vector<Painting> paintings_;
    std::vector<Place> places_;  // of each painting
    std::vector<Page> pages_;
};
