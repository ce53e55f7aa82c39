#pragma once

#include "engine/base/Fields.h"
#include "engine/scene/Yaml.h"

// Converts the YAML of content files into typed values (Fields.h). For a mistake it throws Error, with file
// and line and what would have been right.
class ValueReader {
public:
    explicit ValueReader(const std::string& of) : file(of) {}
    virtual ~ValueReader() = default;
    void set(void* to, const Type& type, const Yaml& from);
    void setField(void* on, const Type& type, const Yaml& name, const Yaml& from);

protected:
    virtual void setHandle(AnyHandle& to, const Type& type, const Yaml& from);
    virtual void setEvent(AnyEvent& to, const Type& type, const Yaml& from);
    [[noreturn]] void fail(const Yaml& at, const std::string& what) const { failAt(file, at.line, what); }
    static std::string nameOf(const Type& type);
    static std::string oneOf(const std::vector<std::string>& names);  // "a, b or c"

    const std::string& file;

private:
    std::int64_t whole(const Yaml& from, std::uint32_t size) const;
    double real(const Yaml& from) const;
    std::int64_t named(const Type& type, const Yaml& from) const;
    void setAsset(AnyRef& to, const Type& type, const Yaml& from);
    void setList(AnyRef& to, const Type& type, const Yaml& from);
    void setMap(AnyRef& to, const Type& type, const Yaml& from);
    void setRecord(void* to, const Type& type, const Yaml& from);
    void setColor(void* to, const Yaml& from) const;
};
