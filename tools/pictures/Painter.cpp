#include "Painter.h"

#include <cmath>
#include <numbers>

#include "ColourChange.h"

namespace {

constexpr double cellWidth = 120, cellHeight = 60;  // of the farm's grid, in logical pixels

void drawGroundShadow(cairo_t* canvas, double width, double strength) {
    cairo_save(canvas);
    cairo_translate(canvas, 0, -width * 0.02);
    cairo_scale(canvas, width * 0.47, width * 0.19);
    cairo_pattern_t* fade = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
    for (const auto& [at, alpha] : {std::pair{0.0, 0.42}, {0.45, 0.34}, {0.75, 0.13}, {1.0, 0.0}})
        cairo_pattern_add_color_stop_rgba(fade, at, 0x3d / 255.0, 0x5a / 255.0, 0x1e / 255.0,
                                          alpha * strength);
    cairo_set_source(canvas, fade);
    cairo_arc(canvas, 0, 0, 1, 0, 2 * std::numbers::pi);
    cairo_fill(canvas);
    cairo_pattern_destroy(fade);
    cairo_restore(canvas);
}

}  // namespace

// The size at which the layer shows a picture of `width` by `height`. If the layer gives one side, the other
// follows; if it gives both, the picture fits into them.
Painter::Size Painter::fitted(const Layer& layer, double width, double height) {
    const double across = layer.width ? *layer.width / width : 1e9,
                 up = layer.height ? *layer.height / height : 1e9;
    const double scale = layer.width || layer.height ? std::min(across, up) : 1;
    return {width * scale, height * scale};
}

Painter::Painter(const Sources& sources, const std::map<std::string, Recipe>& recipes,
                 const AnimationSets& figures, PaintingStore& store)
    : sources_(sources), recipes_(recipes), figures_(figures), store_(store) {}

const Recipe& Painter::other(const Recipe& recipe, const std::string& name) const {
    const auto found = recipes_.find(name);
    if (found == recipes_.end()) recipe.where.fail("there is no picture '" + name + "'");
    return found->second;
}

std::string Painter::cacheKey(const Recipe& recipe) const {
    std::string all = recipe.where.written() + recipe.page + recipe.bundle + std::to_string(recipe.density) +
                      std::to_string(recipe.width.value_or(0)) + std::to_string(recipe.height.value_or(0));
    for (const Layer& layer : recipe.layers) {
        all += std::to_string(layer.width.value_or(0)) + "x" + std::to_string(layer.height.value_or(0));
        if (layer.kind == Layer::Kind::Icon) all += sources_.iconFile(recipe.where, layer.source).filename();
        if (layer.kind == Layer::Kind::Drawing) all += sources_.drawingText(recipe.where, layer);
        if (layer.kind == Layer::Kind::Picture) all += cacheKey(other(recipe, layer.source));
        if (layer.kind != Layer::Kind::Figure) continue;
        for (const Pose::Part& part : figures_.pose(recipe, layer).drawn()) {
            all += cacheKey(other(recipe, part.sprite)) + part.colour + std::to_string(part.alpha);
            const cairo_matrix_t& at = part.place;
            for (const double number : {at.xx, at.xy, at.yx, at.yy, at.x0, at.y0})
                all += std::to_string(number) + " ";
        }
    }
    return all;
}

// The picture that the layer names, painted anew with more pixels if the layer enlarges it: a ladybird on
// the farm has too few for its picture in lists.
Bitmap Painter::sharpPicture(const Recipe& recipe, const Layer& layer) const {
    Recipe picture = other(recipe, layer.source);
    Bitmap bitmap = paint(picture).bitmap.unpack();
    if (!layer.width && !layer.height) return bitmap;
    const double larger =
        fitted(layer, bitmap.width(), bitmap.height()).width * recipe.density / bitmap.width();
    if (larger <= 1) return bitmap;
    picture.density *= larger;
    return paintNew(picture).bitmap.unpack();
}

Bitmap Painter::sourceBitmap(const Recipe& recipe, const Layer& layer) const {
    Bitmap bitmap;
    if (layer.kind == Layer::Kind::Icon) bitmap = sources_.icon(recipe.where, layer.source);
    if (layer.kind == Layer::Kind::Picture) bitmap = sharpPicture(recipe, layer);
    if (layer.kind == Layer::Kind::Figure) {
        Recipe standing = recipe;
        standing.stands = true;
        standing.width.reset();
        standing.height.reset();
        standing.layers = {{.kind = layer.kind,
                            .source = layer.source,
                            .skin = layer.skin,
                            .clip = layer.clip,
                            .second = layer.second}};
        standing.density = recipe.density * 2;  // the size at which it is shown isn't known yet
        bitmap = paintNew(standing).bitmap.unpack();
    }
    if (!layer.crop.empty()) {
        const double w = bitmap.width(), h = bitmap.height();
        const auto& cut = layer.crop;
        bitmap = bitmap.part({int(cut[0] * w), int(cut[3] * h), int((1 - cut[0] - cut[2]) * w),
                              int((1 - cut[1] - cut[3]) * h)});
    }
    // Standing pictures are cut to what is visible, so that the feet are at the lower edge. Other icons keep
    // their margins, which make them look equally large.
    if (recipe.stands || layer.kind != Layer::Kind::Icon || !layer.crop.empty())
        bitmap = bitmap.part(bitmap.visible());
    changeColours(bitmap, layer);
    return bitmap;
}

// Draws a standing picture into another standing one: it keeps its own origin and shadow.
void Painter::drawStanding(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const {
    const Painting painting = paint(other(recipe, layer.source));
    Bitmap bitmap = painting.bitmap.unpack();
    changeColours(bitmap, layer);
    const double drawnWidth = bitmap.width() / painting.density;
    const double scale = layer.width ? *layer.width / drawnWidth : 1, pixel = scale / painting.density;
    if (layer.flip) cairo_scale(canvas, -1, 1);
    cairo_translate(canvas, -painting.width / 2 * scale + painting.left * pixel,
                    painting.height / 2 * scale - (painting.bottom + bitmap.height()) * pixel);
    cairo_scale(canvas, pixel, pixel);
    cairo_set_source_surface(canvas, bitmap.surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(canvas), CAIRO_FILTER_BEST);
    cairo_paint_with_alpha(canvas, layer.alpha);
}

void Painter::drawFigure(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const {
    if (layer.width) cairo_scale(canvas, *layer.width / 100, *layer.width / 100);  // in percent
    if (layer.flip) cairo_scale(canvas, -1, 1);
    constexpr double shadowWidth = 78;
    if (layer.shadow > 0) drawGroundShadow(canvas, shadowWidth, layer.shadow);
    for (const Pose::Part& part : figures_.pose(recipe, layer).drawn()) {
        cairo_save(canvas);
        cairo_transform(canvas, &part.place);
        if (part.light) cairo_set_operator(canvas, CAIRO_OPERATOR_ADD);
        drawPart(canvas, recipe, part);
        cairo_restore(canvas);
    }
}

// Draws the layers of the part's picture where that is possible, so that it is sharp at every size.
void Painter::drawPart(cairo_t* canvas, const Recipe& recipe, const Pose::Part& part) const {
    if (part.alpha < 1 || !part.colour.empty())
        return draw(
            canvas, recipe,
            {.kind = Layer::Kind::Picture, .source = part.sprite, .alpha = part.alpha, .tint = part.colour});
    const Recipe& picture = other(recipe, part.sprite);
    for (const Layer& piece : picture.layers) draw(canvas, picture, piece);
}

void Painter::drawBitmap(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const {
    if (recipe.stands && layer.kind == Layer::Kind::Figure) return drawFigure(canvas, recipe, layer);
    if (recipe.stands && layer.kind == Layer::Kind::Picture && other(recipe, layer.source).stands)
        return drawStanding(canvas, recipe, layer);
    const Bitmap bitmap = sourceBitmap(recipe, layer);
    const Size size = fitted(layer, bitmap.width(), bitmap.height());
    if (layer.shadow > 0) drawGroundShadow(canvas, size.width, layer.shadow);
    cairo_rotate(canvas, -layer.turn * std::numbers::pi / 180);
    if (layer.flip) cairo_scale(canvas, -1, 1);
    cairo_translate(canvas, -size.width / 2, recipe.stands ? -size.height : -size.height / 2);
    cairo_scale(canvas, size.width / bitmap.width(), size.height / bitmap.height());
    cairo_set_source_surface(canvas, bitmap.surface(), 0, 0);
    cairo_pattern_set_filter(cairo_get_source(canvas), CAIRO_FILTER_BEST);
    cairo_paint_with_alpha(canvas, layer.alpha);
}

void Painter::drawDrawing(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const {
    const auto [drawing, view] = sources_.drawing(recipe.where, layer);
    const Size size = fitted(layer, view.width, view.height);
    cairo_rotate(canvas, -layer.turn * std::numbers::pi / 180);
    if (layer.flip) cairo_scale(canvas, -1, 1);
    // The origin of a standing drawing is the point on which it stands.
    const double scale = size.width / view.width;
    const RsvgRectangle place{recipe.stands ? view.x * scale : -size.width / 2,
                              recipe.stands ? view.y * scale : -size.height / 2, size.width, size.height};
    GError* problem = nullptr;
    if (layer.alpha < 1) cairo_push_group(canvas);
    if (!rsvg_handle_render_document(drawing.get(), canvas, &place, &problem))
        recipe.where.fail(layer.source + ".svg: " + problem->message);
    if (layer.alpha == 1) return;
    cairo_pop_group_to_source(canvas);
    cairo_paint_with_alpha(canvas, layer.alpha);
}

void Painter::draw(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const {
    for (const auto& [x, y] : layer.places)
        for (int step = 0; step < layer.columns + layer.rows - 1; ++step)  // from the back to the front
            for (int column = 0; column < layer.columns; ++column) {
                const int row = step - column;
                if (row < 0 || row >= layer.rows) continue;
                const double right = column - (layer.columns - 1) / 2.0, left = row - (layer.rows - 1) / 2.0;
                cairo_save(canvas);
                cairo_translate(canvas, x + (right - left) * layer.apart * cellWidth / 2,
                                -y + (right + left) * layer.apart * cellHeight / 2);
                if (layer.kind == Layer::Kind::Drawing)
                    drawDrawing(canvas, recipe, layer);
                else
                    drawBitmap(canvas, recipe, layer);
                cairo_restore(canvas);
            }
}

Painter::Size Painter::ownSize(const Recipe& recipe, const Layer& layer) const {
    if (layer.kind == Layer::Kind::Drawing) {
        const auto [drawing, view] = sources_.drawing(recipe.where, layer);
        return fitted(layer, view.width, view.height);
    }
    const Bitmap bitmap = sourceBitmap(recipe, layer);
    return fitted(layer, bitmap.width(), bitmap.height());
}

// More pixels than the icons have would only cost memory.
double Painter::usefulDensity(const Recipe& recipe) const {
    double useful = 0;
    for (const Layer& layer : recipe.layers) {
        if (layer.kind != Layer::Kind::Icon) return recipe.density;
        useful = std::max(useful, sourceBitmap(recipe, layer).width() / ownSize(recipe, layer).width);
    }
    return std::min(recipe.density, useful);
}

Painter::Size Painter::canvasSize(const Recipe& recipe, double unknown) const {
    Size size{unknown, unknown};
    if (!recipe.stands && recipe.layers.size() == 1) size = ownSize(recipe, recipe.layers[0]);
    return {recipe.width.value_or(size.width), recipe.height.value_or(size.height)};
}

// Pales what is drawn, and nothing around it.
static void layMist(cairo_t* canvas, const std::string& colour) {
    constexpr double thickness = 0.5;
    const auto mist = std::stoul(colour.substr(1), nullptr, 16);
    cairo_set_operator(canvas, CAIRO_OPERATOR_ATOP);
    cairo_set_source_rgba(canvas, (mist >> 16 & 255) / 255.0, (mist >> 8 & 255) / 255.0, (mist & 255) / 255.0,
                          thickness);
    cairo_paint(canvas);
}

Bitmap Painter::drawAll(const Recipe& recipe, Size size, double density) const {
    const int width = std::max(1, int(std::lround(size.width * density)));
    const int height = std::max(1, int(std::lround(size.height * density)));
    Bitmap whole(width, height);
    const std::unique_ptr<cairo_t, void (*)(cairo_t*)> canvas(cairo_create(whole.surface()), &cairo_destroy);
    cairo_translate(canvas.get(), width / 2.0, height / 2.0);
    cairo_scale(canvas.get(), width / size.width, height / size.height);
    for (const Layer& layer : recipe.layers) draw(canvas.get(), recipe, layer);
    if (!recipe.mist.empty()) layMist(canvas.get(), recipe.mist);
    cairo_surface_flush(whole.surface());
    return whole;
}

Painting Painter::paint(const Recipe& recipe) const {
    Painting painting = store_.get(cacheKey(recipe), [&] { return paintNew(recipe); });
    painting.name = recipe.name;
    painting.page = recipe.page;
    painting.bundle = recipe.bundle;
    painting.borders = recipe.borders;
    if (recipe.layers.size() == 1) painting.ink = sources_.inkOn(recipe.layers[0]);
    return painting;
}

Painting Painter::paintNew(const Recipe& recipe) const {
    Painting painting;
    painting.density = usefulDensity(recipe);
    Bitmap whole;
    Bitmap::Area seen;
    // A recipe may leave out the size. Such a picture gets a small canvas first, and a larger one if it is
    // cut off.
    for (const double side : {420, 640, 1300}) {
        const Size size = canvasSize(recipe, side);
        painting.width = size.width;
        painting.height = size.height;
        whole = drawAll(recipe, size, painting.density);
        seen = whole.visible();
        const bool cut = seen.x == 0 || seen.y == 0 || seen.x + seen.width == whole.width() ||
                         seen.y + seen.height == whole.height();
        if (!cut || size.width != side) break;
    }
    if (seen.width == 0) recipe.where.fail("'" + recipe.name + "' shows nothing");
    if (!recipe.borders.empty()) seen = {0, 0, whole.width(), whole.height()};

    painting.bitmap = PackedBitmap(whole.part(seen));
    painting.left = seen.x;
    painting.bottom = whole.height() - seen.y - seen.height;
    if (recipe.stands && !recipe.width) {  // cuts the canvas, but keeps the origin in its middle
        const int across = std::min(seen.x, whole.width() - seen.x - seen.width);
        const int up = std::min(seen.y, painting.bottom);
        painting.width -= 2 * across / painting.density;
        painting.height -= 2 * up / painting.density;
        painting.left -= across;
        painting.bottom -= up;
    }
    return painting;
}
