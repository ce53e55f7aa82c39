#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/ContentIndex.h"
#include "engine/scene/Copy.h"
#include "engine/scene/ValueReader.h"

// One template while it is made from its text. Its tree comes first and its values later, when the trees of
// all that it refers to are there: templates may refer to each other, and extend others that do.
class Template : public ValueReader {
public:
    Template(const std::string& name, const ContentIndex::Definition& from);
    void makeTree();
    void setValues();  // throws its mistake each time
    Object& object() const { return *top; }

private:
    struct Values {  // of an object's component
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

    Object* at(Object& from, const Yaml& path, const std::string& text) const;
    void setHandle(AnyHandle& to, const Type& type, const Yaml& from) override;
    void setEvent(AnyEvent& to, const Type& type, const Yaml& from) override;
    void addCalls(List<BoundCall>& calls, Object& nearest, const Type& event, const Yaml& from);
    BoundCall call(Object& nearest, const Type& event, const Yaml& from);
    AnyRef argument(const Handler& handler, const Yaml& from, const std::string& text);

    std::string name;
    Yaml text;
    Object* top = nullptr;
    Object* current = nullptr;  // whose values are being set: paths start there
    std::vector<Base> bases;    // what was copied, innermost objects too
    std::vector<Values> later;
    bool complete = false;
    std::string mistake;
};

// The one of that name, with its tree; null if there is none.
Template* templateTree(const std::string& name);
