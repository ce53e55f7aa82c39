#pragma once

#include <string>

#include "engine/base/List.h"

// A piece of a web page that stands on lines of its own.
struct PageBlock {
    enum class Kind { Heading, Paragraph, Link } kind = Kind::Paragraph;
    std::string text;
    std::string address;  // of a link, as the page has it

    // What a reader sees of a page: its headings and paragraphs, each followed by the links in it.
    static List<PageBlock> ReadAll(const std::string& html);
};
