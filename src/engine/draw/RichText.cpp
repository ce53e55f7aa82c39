#include "engine/draw/RichText.h"

#include <cstdlib>
#include <optional>

#include "engine/base/Characters.h"

static std::optional<Color> readColor(std::string text) {
    static const struct {
        const char* name;
        unsigned long color;
    } named[] = {{"black", 0x000000ff}, {"blue", 0x0000ffff},   {"green", 0x008000ff},
                 {"grey", 0x808080ff},  {"orange", 0xff8000ff}, {"purple", 0xa020f0ff},
                 {"red", 0xff0000ff},   {"white", 0xffffffff},  {"yellow", 0xffff00ff}};
    unsigned long value = 0;
    if (text.starts_with('#')) {
        char* end = nullptr;
        value = std::strtoul(text.c_str() + 1, &end, 16);
        if (*end || (text.size() != 7 && text.size() != 9)) return {};
        if (text.size() == 7) value = value << 8 | 255;
    } else {
        const auto* found = named;
        while (found != std::end(named) && text != found->name) ++found;
        if (found == std::end(named)) return {};
        value = found->color;
    }
    auto part = [&](int shift) { return float(value >> shift & 255) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

namespace {

struct Reader {
    const std::string& text;
    RichText into;
    std::vector<RichText::Style> open;  // styles of the open tags, each with what the tags around it say
    std::vector<std::string> tags;      // the names of these tags

    void add(char32_t character) {
        into.characters += character;
        into.styleOf.push_back(int(into.styles.size()) - 1);
    }
    void styled(const std::string& tag, RichText::Style style) {
        tags.push_back(tag);
        open.push_back(style);
        into.styles.push_back(std::move(style));
    }
    // False for what is no tag: that is shown as it stands.
    bool take(const std::string& tag) {
        std::size_t cut = tag.find_first_of("= ");
        std::string name = tag.substr(0, cut), value = cut == tag.npos ? "" : tag.substr(cut + 1);
        if (name == "sprite" && value.starts_with("name=")) value.erase(0, 5);
        if (value.size() > 1 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0])
            value = value.substr(1, value.size() - 2);
        RichText::Style style = open.back();
        if (name == "br") {
            add('\n');
        } else if (name == "lt") {
            add('<');
        } else if (name == "backslash") {
            add('\\');
        } else if (name == "color") {
            auto color = readColor(value);
            if (!color) return false;
            style.colored = true;
            style.color = *color;
            styled(name, style);
        } else if (name == "size") {
            style.size = std::strtof(value.c_str(), nullptr);
            if (!(style.size > 0)) return false;
            styled(name, style);
        } else if (name == "b") {
            if (style.font && style.font->bold) style.font = style.font->bold;
            styled(name, style);
        } else if (name == "sprite") {
            style.sprite = sprite(value);
            into.styles.push_back(style);
            add(RichText::picture);
            into.styles.push_back(open.back());
        } else if (name == "/color" || name == "/size" || name == "/b") {
            if (tags.empty() || name.substr(1) != tags.back()) return true;  // closes nothing: ignored
            tags.pop_back();
            open.pop_back();
            into.styles.push_back(open.back());
        } else
            return false;
        return true;
    }
    void read(bool plain) {
        for (std::size_t at = 0; at < text.size();) {
            if (!plain && text[at] == '<') {
                std::size_t end = text.find('>', at);
                if (end != text.npos && take(text.substr(at + 1, end - at - 1))) {
                    at = end + 1;
                    continue;
                }
            }
            if (!plain && text.compare(at, 2, "\\n") == 0) {  // as the game's tables write it
                add('\n');
                at += 2;
                continue;
            }
            char32_t character = characterAt(text, at);
            if (character != '\r') add(character);
        }
    }
};

}  // namespace

RichText readRichText(const std::string& text, bool plain, const Ref<Font>& font, float size) {
    Reader reader{text, {}, {}, {}};
    RichText::Style style;
    style.font = font;
    style.size = size;
    reader.open.push_back(style);
    reader.into.styles.push_back(style);
    reader.read(plain);
    return std::move(reader.into);
}
