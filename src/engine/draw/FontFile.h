#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"

// One TTF file. Lengths are relative to the font size, except in `paint`, which has pixels.
class FontFile {
public:
    static void openFolder(const std::string& folder);   // where the files are
    static Ref<FontFile> open(const std::string& name);  // null if it can't be read
    explicit FontFile(const std::string& path);
    FontFile(const FontFile&) = delete;
    ~FontFile();

    struct Glyph {
        unsigned id;
        int character;  // index in the text of the first character that it shows
        float advance;
        Vec2 shift;
    };
    bool has(char32_t character) const;
    void shape(const char32_t* text, int from, int count, std::vector<Glyph>& into) const;

    // A painted glyph: its alpha, and where its upper left corner is, seen from the pen position on the
    // baseline, y up. `outline` makes the glyph thicker on all sides.
    struct Picture {
        int width = 0, height = 0, left = 0, up = 0;
        std::vector<unsigned char> alpha;
    };
    Picture paint(unsigned glyph, float size, float moveRight, float outline) const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside;
};
