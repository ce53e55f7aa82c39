#include "ContactSheet.h"

#include <algorithm>
#include <map>

#include "Files.h"
#include "Png.h"

namespace {

constexpr int cell = 150, label = 18, columns = 10, rowsOfSheet = 10;

void drawCell(cairo_t* canvas, const Painting& painting, int x, int y) {
    const Bitmap bitmap = painting.bitmap.unpack();
    const double largest = std::max(bitmap.width(), bitmap.height()) / painting.density;
    const double scale = std::min(1.0, (cell - 12) / largest) / painting.density;
    cairo_save(canvas);
    cairo_translate(canvas, x + cell / 2.0, y + cell / 2.0);
    cairo_scale(canvas, scale, scale);
    cairo_set_source_surface(canvas, bitmap.surface(), -bitmap.width() / 2.0, -bitmap.height() / 2.0);
    cairo_paint(canvas);
    cairo_restore(canvas);
    cairo_set_source_rgb(canvas, 0.25, 0.2, 0.15);
    cairo_move_to(canvas, x + 3, y + cell + label - 6);
    cairo_show_text(canvas, painting.name.c_str());
}

}  // namespace

void writeContactSheets(const std::vector<Painting>& paintings, const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    std::map<std::string, std::vector<const Painting*>> pages;
    for (const Painting& painting : paintings) pages[painting.page].push_back(&painting);
    for (const auto& [page, members] : pages)
        for (size_t first = 0; first < members.size(); first += columns * rowsOfSheet) {
            const size_t count = std::min<size_t>(columns * rowsOfSheet, members.size() - first);
            Bitmap sheet(columns * cell, int((count + columns - 1) / columns) * (cell + label));
            cairo_t* canvas = cairo_create(sheet.surface());
            cairo_set_source_rgb(canvas, 0.72, 0.84, 0.55);
            cairo_paint(canvas);
            cairo_set_font_size(canvas, 11);
            for (size_t i = 0; i < count; ++i)
                drawCell(canvas, *members[first + i], int(i % columns) * cell,
                         int(i / columns) * (cell + label));
            cairo_destroy(canvas);
            const std::string number = std::to_string(first / (columns * rowsOfSheet));
            writeIfDifferent(folder / (page + number + ".png"), asPng(sheet));
        }
}
