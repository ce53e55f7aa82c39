#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/ContentIndex.h"
#include "engine/scene/Copy.h"
#include "engine/scene/ValueReader.h"

// Makes one template from its YAML text: first its tree, and later its values. So templates can refer to each
// other, since a reference only needs the other one's tree.
class Template : public ValueReader {
public:
    Template(const std::string& name, const ContentIndex::Definition& from);
    void makeTree();
    void setValues();  // throws Error on each call if the text has a mistake
    Object& object() const { return *top; }

private:
    struct Values {  // still to be set, on a component
        Object* on;
        Component* component;
        const Yaml* from;
    };
    struct Base {
        Template& from;
        Copy copy;
    };
    void describe(Object& o, const Yaml& from);
    void describeBelow(Object& o, const Yaml& path, const Yaml& from);
    void describeComponents(Object& o, const Yaml& name, const Yaml& from);
    void describeComponent(Object& o, Component& c, const Yaml& from);
    void setHidden(Object& o, const Yaml& from);
    void setAnchor(Object& o, const Yaml& from);
    void setBefore(Object& o, const Yaml& from);
    Object* make(const std::string& name, Object* parent, const Yaml& from);
    void setAll();
    void setComponentValues(const Values& values);

    Object* at(Object& from, const Yaml& place, const std::string& path) const;
    void setHandle(AnyHandle& to, const Type& type, const Yaml& from) override;
    void setEvent(AnyEvent& to, const Type& type, const Yaml& from) override;
    void addCalls(List<BoundCall>& calls, Object& nearest, const Type& event, const Yaml& from);
    BoundCall call(Object& nearest, const Type& event, const Yaml& from);
    AnyRef argument(const Handler& handler, const Yaml& from, const std::string& text);

    std::string name;
    Yaml text;
    Object* top = nullptr;
    Object* current = nullptr;  // whose values are being set: paths start there
    std::vector<Base> bases;    // a copy for each `extends` in the text
    std::vector<Values> later;
    bool complete = false;
    std::string mistake;
};

// The template of that name, perhaps still without its values; null if there is none.
Template* templateTree(const std::string& name);
