#include "engine/draw/FontFile.h"

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>

#include <cmath>
#include <map>
#include <memory>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace {

struct Library {
    FT_Library freetype = nullptr;
    FT_Stroker stroker = nullptr;
    Library() {
        if (FT_Init_FreeType(&freetype) || FT_Stroker_New(freetype, &stroker))
            throw Error("FreeType can't start");
    }
    ~Library() {
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(freetype);
    }
};
std::string folder;

}  // namespace

struct FontFile::Inside {
    std::shared_ptr<Library> library;
    FT_Face face = nullptr;
    hb_font_t* shapes = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
    float unitsOfSize = 1000;

    ~Inside() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shapes);
        FT_Done_Face(face);
    }
};

void FontFile::openFolder(const std::string& where) { folder = where; }

Ref<FontFile> FontFile::open(const std::string& name) {
    static std::map<std::string, Ref<FontFile>> all;
    std::string path = folder + "/" + name;
    auto known = all.find(path);
    if (known != all.end()) return known->second;
    try {
        return all[path] = make<FontFile>(path);
    } catch (const std::exception& e) {  // logged once; the font's other files provide the letters
        logWarning(e.what());
        return all[path] = nullptr;
    }
}

FontFile::FontFile(const std::string& path) {
    static auto library = std::make_shared<Library>();
    auto made = std::make_unique<Inside>();
    made->library = library;
    if (FT_New_Face(library->freetype, path.c_str(), 0, &made->face)) throw Error("reading the font " + path);
    hb_blob_t* bytes = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(bytes, 0);
    made->shapes = hb_font_create(face);
    hb_ot_font_set_funcs(made->shapes);
    made->unitsOfSize = float(hb_face_get_upem(face));
    hb_face_destroy(face);
    hb_blob_destroy(bytes);
    inside = std::move(made);
}
FontFile::~FontFile() = default;

bool FontFile::has(char32_t character) const {
    hb_codepoint_t glyph;
    return hb_font_get_nominal_glyph(inside->shapes, character, &glyph);
}

void FontFile::shape(const char32_t* text, int from, int count, std::vector<Glyph>& into) const {
    hb_buffer_t* buffer = inside->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_set_cluster_level(buffer, HB_BUFFER_CLUSTER_LEVEL_MONOTONE_CHARACTERS);
    hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text), from + count, unsigned(from),
                        count);
    hb_buffer_guess_segment_properties(buffer);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);  // TextLayout needs the glyphs in the text's order
    hb_shape(inside->shapes, buffer, nullptr, 0);
    unsigned length = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &length);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &length);
    float unit = 1 / inside->unitsOfSize;
    for (unsigned i = 0; i < length; ++i)
        into.push_back({glyphs[i].codepoint, int(glyphs[i].cluster), float(places[i].x_advance) * unit,
                        Vec2{float(places[i].x_offset), float(places[i].y_offset)} * unit});
}

FontFile::Picture FontFile::paint(unsigned id, float size, float moveRight, float outline) const {
    auto fixed = [](float pixels) { return FT_F26Dot6(std::lround(pixels * 64)); };
    Picture picture;
    FT_Set_Char_Size(inside->face, 0, fixed(size), 72, 72);
    if (FT_Load_Glyph(inside->face, id, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT)) return picture;
    FT_Glyph glyph = nullptr;
    if (FT_Get_Glyph(inside->face->glyph, &glyph)) return picture;
    if (outline > 0) {
        FT_Stroker_Set(inside->library->stroker, fixed(outline), FT_STROKER_LINECAP_ROUND,
                       FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&glyph, inside->library->stroker, 0, 1);
    }
    FT_Vector moved{fixed(moveRight), 0};
    if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &moved, 1)) {
        auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& from = drawn->bitmap;
        picture = {int(from.width), int(from.rows), drawn->left, drawn->top, {}};
        for (unsigned row = 0; row < from.rows; ++row) {
            const unsigned char* line = from.buffer + std::ptrdiff_t(row) * from.pitch;
            picture.alpha.insert(picture.alpha.end(), line, line + from.width);
        }
    }
    FT_Done_Glyph(glyph);
    return picture;
}
