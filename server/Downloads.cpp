#include "Downloads.h"

#include <chrono>
#include <filesystem>
#include <sstream>

#include "core/CryptoUtil.h"
#include "core/records/LinksEntity.h"
#include "core/records/SessionData.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "engine/base/Resources.h"
#include "net/wire/BundleManifest.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* MANIFEST = "bundles/manifest.json";
constexpr const char* platforms[] = {"android", "ios", "win", "mac", "linux"};
struct Language {
    const char *inAddresses, *inFileNames;
};
constexpr Language languages[] = {{"en", ""}, {"ja", "_ja"}, {"zh-tw", "_zh_tw"}};
// The pages about the game, as their addresses name them.
constexpr const char* abouts[] = {"terms", "legal-specified-commerce", "legal-payment-services", "rights",
                                  "privacy-policy"};

std::string lastChangeOf(const fs::path& file) {
    auto changed = std::chrono::file_clock::to_sys(fs::last_write_time(file)).time_since_epoch();
    return rfc1123(std::chrono::duration_cast<std::chrono::milliseconds>(changed).count());
}

std::string escaped(const std::string& text) {
    std::string html;
    for (char sign : text)
        html += sign == '<' ? "&lt;" : sign == '>' ? "&gt;" : sign == '&' ? "&amp;" : std::string(1, sign);
    return html;
}

// Turns plain text into HTML: the first line is the title, lines with a square begin a chapter, empty lines
// end paragraphs.
std::string pageOf(const std::string& text) {
    constexpr const char* chapter = "■ ";
    std::istringstream lines(text);
    std::string line, title, body;
    std::getline(lines, title);
    for (bool isOpen = false; std::getline(lines, line);) {
        bool isChapter = line.starts_with(chapter);
        if (isOpen && (line.empty() || isChapter)) {
            body += "</p>\n";
            isOpen = false;
        }
        if (line.empty()) continue;
        if (isChapter) {
            body += "<h2>" + escaped(line.substr(std::string(chapter).size())) + "</h2>\n";
            continue;
        }
        body += (isOpen ? "<br>\n" : "<p>") + escaped(line);
        isOpen = true;
    }
    return "<!DOCTYPE html>\n<html><head><meta charset=\"utf-8\"><title>" + escaped(title) +
           "</title></head>\n<body><h1>" + escaped(title) + "</h1>\n" + body + "</body></html>\n";
}

}  // namespace

Downloads::Downloads(const std::string& contentFolder) {
    addBundles(contentFolder + "/bundles");
    addPictures(contentFolder + "/web");
    addPages(contentFolder + "/Text");
}

void Downloads::addBundles(const std::string& folder) {
    BundleManifest manifest;
    if (fs::is_directory(folder))
        for (const auto& file : fs::directory_iterator(folder)) {
            std::string name = file.path().filename();
            if (file.path().extension() != ".ab") continue;
            std::string content = readText("bundles/" + name);
            std::string checksum = CryptoUtil::CreateMD5(content);
            manifest.bundles.set(name, checksum);
            files["bundles/" + name] = {"application/octet-stream", content, lastChangeOf(file), checksum};
        }
    std::string list = toJson(manifest);
    files[MANIFEST] = {"application/json", list, "", CryptoUtil::CreateMD5(list)};
}

void Downloads::addPictures(const std::string& folder) {
    if (!fs::is_directory(folder)) return;
    for (const auto& file : fs::directory_iterator(folder)) {
        std::string name = file.path().filename();
        files["pictures/" + name] = {"image/png", readText("web/" + name), lastChangeOf(file)};
    }
}

void Downloads::addPages(const std::string& folder) {
    auto add = [&](const std::string& name, const std::string& address) {
        for (const Language& language : languages) {
            std::string file = name + language.inFileNames + ".txt";
            if (!fs::exists(folder + "/" + file))
                throw Error("the page " + file + " is missing in " + folder);
            File page{"text/html; charset=utf-8", pageOf(readText("Text/" + file)),
                      lastChangeOf(folder + "/" + file)};
            for (const char* platform : platforms)
                files[address + "/" + platform + "/" + language.inAddresses + "/index.html"] = page;
        }
    };
    add("notice", "notice");
    for (const char* about : abouts) add(about, std::string("abouts/") + about);
}

const Downloads::File* Downloads::find(const std::string& path) const {
    auto found = files.find(path);
    return found == files.end() ? nullptr : &found->second;
}

List<Ref<ServerAsset>> Downloads::bundles(const std::string& address) const {
    List<Ref<ServerAsset>> list;
    for (const auto& [path, file] : files) {
        if (!path.starts_with("bundles/")) continue;
        Ref<ServerAsset> asset = make<ServerAsset>();
        asset->checksum = file.checksum;
        asset->id = list.size() + 1;
        asset->kind = path == MANIFEST ? BundleManifest::KIND : 0;
        asset->revision = 1;
        asset->size = int(file.content.size());
        asset->url = address + path;
        list.add(asset);
    }
    return list;
}

Ref<LinksEntity> Downloads::links(const std::string& address) const {
    auto page = [&](const char* platform) {
        std::string at = address + "notice/" + platform + "/";
        return make<LinkLocalized>(at + "ja/index.html", at + "en/index.html", at + "zh-tw/index.html");
    };
    Ref<LinksEntity> links = make<LinksEntity>();
    links->notice = make<LinkOS>(page("android"), page("ios"), page("win"), page("mac"), page("linux"));
    return links;
}
