#include "scenes/PageBlock.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <set>
#include <string_view>

namespace {

std::string inUtf8(unsigned code) {
    if (code == 0 || code > 0x10ffff || (code >= 0xd800 && code < 0xe000)) return "";
    if (code < 0x80) return {char(code)};
    constexpr unsigned leads[] = {0, 0xc0, 0xe0, 0xf0};
    int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    std::string bytes{char(leads[more] | code >> 6 * more)};
    while (more-- > 0) bytes += char(0x80 | (code >> 6 * more & 0x3f));
    return bytes;
}

// The meaning of an HTML entity: `name` is "amp" for "&amp;". An unknown one stays as it was.
std::string meaningOf(std::string_view name) {
    if (name.starts_with('#')) {
        bool isHex = name.size() > 1 && (name[1] == 'x' || name[1] == 'X');
        std::string_view digits = name.substr(isHex ? 2 : 1);
        unsigned code = 0;
        auto read = std::from_chars(digits.data(), digits.data() + digits.size(), code, isHex ? 16 : 10);
        return read.ec == std::errc() ? inUtf8(code) : "";
    }
    static constexpr struct {
        std::string_view name, meaning;
    } known[] = {{"amp", "&"},  {"lt", "<"},   {"gt", ">"},     {"quot", "\""}, {"apos", "'"},
                 {"nbsp", " "}, {"copy", "©"}, {"hellip", "…"}, {"mdash", "—"}, {"ndash", "–"}};
    for (auto& each : known)
        if (each.name == name) return std::string(each.meaning);
    return "&" + std::string(name) + ";";
}

std::string withMeanings(std::string_view text) {
    constexpr std::size_t LONGEST_NAME = 10;
    std::string plain;
    for (std::size_t at = 0; at < text.size(); ++at) {
        std::size_t end = text[at] == '&' ? text.find(';', at) : text.npos;
        if (end == text.npos || end - at > LONGEST_NAME) {
            plain += text[at];
        } else {
            plain += meaningOf(text.substr(at + 1, end - at - 1));
            at = end;
        }
    }
    return plain;
}

struct Tag {
    std::string name;  // such as "p"; "/p" for the closing tag
    std::string_view attributes;
};

class PageReader {
public:
    explicit PageReader(std::string_view from) : html(from) {}

    List<PageBlock> Read() {
        while (at < html.size()) {
            std::size_t next = std::min(html.find('<', at), html.size());
            Write(html.substr(at, next - at));
            at = next;
            if (at < html.size()) Take(NextTag());
        }
        EndBlock();
        return blocks;
    }

private:
    Tag NextTag() {
        if (html.substr(at).starts_with("<!--")) {
            Skip("-->");
            return {};
        }
        std::size_t end = ++at;
        for (char quote = 0; end < html.size() && (quote || html[end] != '>'); ++end) {
            if (quote ? html[end] == quote : html[end] == '"' || html[end] == '\'')
                quote = quote ? char(0) : html[end];
        }
        std::string_view inside = html.substr(at, end - at);
        at = std::min(end + 1, html.size());
        std::size_t length = std::min(inside.find_first_of(" \t\r\n"), inside.size());
        Tag tag{std::string(inside.substr(0, length)), inside.substr(length)};
        std::transform(tag.name.begin(), tag.name.end(), tag.name.begin(),
                       [](unsigned char c) { return std::tolower(c); });
        if (tag.name.size() > 1 && tag.name.ends_with('/')) tag.name.pop_back();
        return tag;
    }

    void Take(const Tag& tag) {
        static const std::set<std::string> unseen = {"script", "style", "title", "noscript", "template"};
        static const std::set<std::string> inLine = {
            "",     "b",   "strong", "i",    "em",    "u",    "small", "span",  "font", "sup",     "sub",
            "mark", "img", "wbr",    "code", "label", "ruby", "abbr",  "input", "time", "!doctype"};
        std::string name = tag.name.starts_with('/') ? tag.name.substr(1) : tag.name;
        if (unseen.count(tag.name)) return Skip("</" + tag.name);
        if (inLine.count(name)) return;
        if (name == "br") return void(text += '\n');
        if (name == "a") return tag.name == "a" ? BeginLink(tag.attributes) : EndLink();
        EndBlock();
        bool isHeading =
            name.size() == 2 && name[0] == 'h' && std::isdigit(static_cast<unsigned char>(name[1]));
        kind = isHeading && name == tag.name ? PageBlock::Kind::Heading : PageBlock::Kind::Paragraph;
        if (tag.name == "li") text = "・";
    }

    // Skips everything up to the next `end`, and the rest of the tag that it begins.
    void Skip(const std::string& end) {
        std::size_t found = html.find(end, at);
        if (found != html.npos) found = html.find('>', found);
        at = found == html.npos ? html.size() : found + 1;
    }

    // Any white space counts as one space, and as none at a line's beginning.
    void Write(std::string_view piece) {
        for (char sign : withMeanings(piece)) {
            bool isSpace = std::isspace(static_cast<unsigned char>(sign));
            hasOwnWords |= !isSpace && address.empty();
            if (!isSpace)
                text += sign;
            else if (!text.empty() && text.back() != ' ' && text.back() != '\n')
                text += ' ';
        }
    }

    void BeginLink(std::string_view attributes) {
        EndLink();
        std::size_t value = attributes.find("href=");
        if (value == attributes.npos) return;
        attributes.remove_prefix(value + 5);
        if (attributes.empty()) return;
        char quote = attributes[0];
        bool isQuoted = quote == '"' || quote == '\'';
        if (isQuoted) attributes.remove_prefix(1);
        address =
            withMeanings(attributes.substr(0, isQuoted ? attributes.find(quote) : attributes.find(' ')));
        linkBegin = text.size();
    }
    void EndLink() {
        std::string words = Trimmed(text.substr(std::min(linkBegin, text.size())));
        if (!address.empty() && !words.empty()) links.add({PageBlock::Kind::Link, words, address});
        address.clear();
    }

    void EndBlock() {
        EndLink();
        // A block of links alone would repeat their texts.
        if (hasOwnWords) blocks.add({kind, Trimmed(text), ""});
        for (const PageBlock& link : links) blocks.add(link);
        links.clear();
        text.clear();
        kind = PageBlock::Kind::Paragraph;
        linkBegin = 0;
        hasOwnWords = false;
    }

    static std::string Trimmed(const std::string& words) {
        std::size_t first = words.find_first_not_of(" \n"), last = words.find_last_not_of(" \n");
        return first == words.npos ? "" : words.substr(first, last - first + 1);
    }

    std::string_view html;
    std::size_t at = 0;
    List<PageBlock> blocks, links;
    PageBlock::Kind kind = PageBlock::Kind::Paragraph;
    std::string text, address;
    std::size_t linkBegin = 0;
    bool hasOwnWords = false;  // outside of links
};

}  // namespace

List<PageBlock> PageBlock::ReadAll(const std::string& html) { return PageReader(html).Read(); }
