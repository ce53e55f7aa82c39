#pragma once

#include <librsvg/rsvg.h>

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "Bitmap.h"
#include "Recipe.h"

// Finds and reads what pictures are made of: icons of the icon set, and our SVG drawings with their colours
// filled in. If something is missing, the error names the line of `asker`, which wanted it.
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
    std::string inkOn(const Layer& layer) const;  // the palette's green-ink for a face that is green; or none

private:
    std::filesystem::path drawings_, icons_;
    std::map<std::string, std::string> palette_;
};
