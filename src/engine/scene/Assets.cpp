#include "engine/scene/Assets.h"

#include <map>

#include "engine/scene/ContentIndex.h"
#include "engine/scene/ValueReader.h"

using Source = Func<AnyRef(const std::string& name)>;
static std::map<const Type*, Source>& sources() {  // other files add theirs before main begins
    static std::map<const Type*, Source> all;
    return all;
}
static ContentIndex content;
static std::map<std::string, AnyRef> made;

void setAssetSource(const Type& type, Source find) { sources()[&type] = find; }
void loadAssets(const std::string& folderOrFile) { content.add(folderOrFile); }

// An asset is written as `GameEvent` or `{ GameEvent: { … } }`.
static const std::string& typeNameIn(const Yaml& text) {
    return text.kind == Yaml::Mapping && !text.items.empty() ? text.items[0].text : text.text;
}

static AnyRef make(const Type& type, const ContentIndex::Definition& from, const Yaml& text) {
    if (!type.makeRecord) failAt(from.file, from.line, std::string(type.name) + " is no record with FIELDS");
    AnyRef record = type.makeRecord();
    if (text.kind == Yaml::Mapping) ValueReader(from.file).set(record.raw(), type, text.items[1]);
    return record;
}

static const Type* recordType(const std::string& name) {
    for (const Type* type = recordTypes(); type; type = type->next)
        if (name == type->name) return type;
    return nullptr;
}

AnyRef findAsset(const Type& type, const std::string& name) {
    if (auto source = sources().find(&type); source != sources().end()) return source->second(name);
    const ContentIndex::Definition* definition = content.find(name);
    if (!definition || !type.name) return {};
    std::string key = type.name + (" " + name);
    if (auto known = made.find(key); known != made.end()) return known->second;
    Yaml text = definition->read();
    if (typeNameIn(text) != type.name) return {};
    return made[key] = make(type, *definition, text);
}

std::string checkAssets() {
    std::string mistakes;
    for (auto& [name, definition] : content.all()) {
        try {
            Yaml text = definition.read();
            const Type* type = recordType(typeNameIn(text));
            if (!type) failAt(definition.file, definition.line, "there is no record " + typeNameIn(text));
            make(*type, definition, text);
        } catch (const std::exception& e) {
            mistakes += std::string(e.what()) + "\n";
        }
    }
    return mistakes;
}
