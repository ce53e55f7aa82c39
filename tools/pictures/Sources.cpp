#include "Sources.h"

#include <fontconfig/fontconfig.h>
#include <webp/decode.h>

#include <sstream>
#include <stdexcept>

#include "Files.h"

namespace {

// The icon set names its files by the code points of their character, some with -fe0f at the end.
std::string codePoints(const std::string& character) {
    if (static_cast<unsigned char>(character[0]) < 0x80) return character;  // already a file's name
    std::ostringstream name;
    for (size_t i = 0; i < character.size();) {
        const auto first = static_cast<unsigned char>(character[i]);
        const int length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
        uint32_t point = length == 1 ? first : first & (0x7f >> length);
        for (int k = 1; k < length && i + k < character.size(); ++k)
            point = point << 6 | (static_cast<unsigned char>(character[i + k]) & 0x3f);
        i += length;
        char digits[12];
        std::snprintf(digits, sizeof digits, "%s%04x", name.tellp() > 0 ? "-" : "", point);
        name << digits;
    }
    return name.str();
}

Bitmap readIcon(const std::filesystem::path& file) {
    const std::string bytes = readFile(file);
    const auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
    int width = 0, height = 0;
    if (!WebPGetInfo(data, bytes.size(), &width, &height))
        throw std::runtime_error(file.string() + ": is no WebP");
    Bitmap icon(width, height);
    const int stride = cairo_image_surface_get_stride(icon.surface());
    auto* pixels = cairo_image_surface_get_data(icon.surface());
    WebPDecodeBGRAInto(data, bytes.size(), pixels, size_t(stride) * height, stride);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            uint32_t& pixel = icon.row(y)[x];
            const uint32_t alpha = pixel >> 24;
            uint32_t ready = alpha << 24;
            for (int shift = 0; shift <= 16; shift += 8)
                ready |= ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
            pixel = ready;
        }
    cairo_surface_mark_dirty(icon.surface());
    return icon;
}

}  // namespace

Sources::Sources(std::filesystem::path drawings, const std::filesystem::path& packages,
                 std::map<std::string, std::string> palette)
    : drawings_(std::move(drawings)),
      icons_(packages / "@lobehub/fluent-emoji-3d/assets"),
      palette_(std::move(palette)) {
    // Drawings with text use the game's fonts.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(packages / "@expo-google-fonts"))
        if (entry.path().extension() == ".ttf")
            FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(entry.path().c_str()));
}

std::filesystem::path Sources::iconFile(const YamlNode& asker, const std::string& character) const {
    const std::string name = codePoints(character);
    for (const char* mark : {"", "-fe0f"})
        if (const auto file = icons_ / (name + mark + ".webp"); std::filesystem::exists(file)) return file;
    asker.fail("the icon set has no '" + character + "' (" + name + ")");
}

Bitmap Sources::icon(const YamlNode& asker, const std::string& character) const {
    return readIcon(iconFile(asker, character));
}

// The drawing's text with each $name replaced: by the layer's own value, or else by the palette's colour.
std::string Sources::drawingText(const YamlNode& asker, const Layer& layer) const {
    const std::string text = readFile(drawings_ / (layer.source + ".svg"));
    std::string done;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '$') {
            done += text[i];
            continue;
        }
        std::string name;
        while (i + 1 < text.size() &&
               (std::isalnum(static_cast<unsigned char>(text[i + 1])) || text[i + 1] == '-'))
            name += text[++i];
        std::string value = name;
        if (const auto own = layer.values.find(name); own != layer.values.end()) value = own->second;
        if (const auto known = palette_.find(value); known != palette_.end()) value = known->second;
        if (value == name) asker.fail(layer.source + ".svg: nothing says what is '$" + name + "'");
        done += value;
    }
    return done;
}

std::string Sources::inkOn(const Layer& layer) const {
    const auto face = layer.values.find("face");
    const auto ink = face == layer.values.end() ? palette_.end() : palette_.find(face->second + "-ink");
    return ink == palette_.end() ? "" : ink->second;
}

Sources::Drawing Sources::drawing(const YamlNode& asker, const Layer& layer) const {
    const std::string text = drawingText(asker, layer);
    GError* problem = nullptr;
    Drawing drawing;
    drawing.content.reset(
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), &problem),
        &g_object_unref);
    if (!drawing.content) asker.fail(layer.source + ".svg: " + problem->message);
    gboolean known = false;
    rsvg_handle_get_intrinsic_dimensions(drawing.content.get(), nullptr, nullptr, nullptr, nullptr, &known,
                                         &drawing.view);
    if (!known) asker.fail(layer.source + ".svg: needs a viewBox");
    return drawing;
}
