#pragma once

#include <librsvg/rsvg.h>

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "Bitmap.h"
#include "Recipe.h"

// Finds and reads what pictures are made of: icons of the icon set, and our SVG drawings with their colours
// filled in. If an icon or a colour is missing, the error names the line of `asker`, which wanted it.
class Sources {
public:
    struct Drawing {
        std::shared_ptr<RsvgHandle> content;
        RsvgRectangle view{};
    };

    Sources(std::filesystem::path drawings, const std::filesystem::path& packages,
            std::map<std::string, std::string> palette);
    std::filesystem::path iconFile(const YamlNode& asker, const std::string& character) const;
    Bitmap icon(const YamlNode& asker, const std::string& character) const;
    std::string drawingText(const YamlNode& asker, const Layer& layer) const;
    Drawing drawing(const YamlNode& asker, const Layer& layer) const;
    // The colour for the edges of letters on the layer: the palette's green-ink if its `face` is green. Empty
    // if the palette has none.
    std::string inkOn(const Layer& layer) const;

private:
    std::filesystem::path drawings_, icons_;
    std::map<std::string, std::string> palette_;
};
