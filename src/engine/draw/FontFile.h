#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"

// The letters of one TTF file. All lengths but those of `paint` are parts of the letters' size.
class FontFile {
public:
    static void openFolder(const std::string& folder);   // where the files are
    static Ref<FontFile> open(const std::string& name);  // null if it can't be read
    explicit FontFile(const std::string& path);
    FontFile(const FontFile&) = delete;
    ~FontFile();

    struct Glyph {
        unsigned id;
        int character;  // the first one that it shows, counted from the start of the text
        float advance;
        Vec2 shift;
    };
    bool has(char32_t character) const;
    void shape(const char32_t* text, int from, int count, std::vector<Glyph>& into) const;

    // Its alpha, for letters of that size in pixels, and how far its upper left is from where it stands. An
    // outline makes it thicker all around.
    struct Picture {
        int width = 0, height = 0, left = 0, up = 0;
        std::vector<unsigned char> alpha;
    };
    Picture paint(unsigned glyph, float size, float moveRight, float outline) const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};
