/*
 * Turns a table into JSON text and writes text to files. packed goes through the rows and, within
 * each, through the columns of the table's form, whose type decides how a value is written.
 * writeIfChanged compares with what readText finds and leaves an equal file untouched.
 */
#include "Pack.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

using Writer = rapidjson::Writer<rapidjson::StringBuffer>;

// Numbers are held as double; a whole one loses its fraction, so 2.7 becomes 2.
static void write(Writer& out, double number, bool whole) {
    if (whole)
        out.Int64(std::int64_t(number));
    else
        out.Double(number);
}

static void write(Writer& out, const Value& value, Column::Type type) {
    using Type = Column::Type;
    switch (type) {
        case Type::Int:
        case Type::Float: write(out, value.number, type == Type::Int); break;
        case Type::Bool: out.Bool(value.number != 0); break;
        case Type::Text: out.String(value.text.data(), rapidjson::SizeType(value.text.size())); break;
        case Type::Ints:
        case Type::Floats:
            out.StartArray();
            for (double item : value.list) write(out, item, type == Type::Ints);
            out.EndArray();
            break;
    }
}

std::string packed(const Table& table) {
    rapidjson::StringBuffer buffer;
    Writer out(buffer);
    out.StartObject();
    out.Key("rows");
    out.StartArray();
    for (const Row& row : table.rows) {
        out.StartObject();
        for (const Column& column : table.form->columns) {
            out.Key(column.name.data(), rapidjson::SizeType(column.name.size()));
            write(out, row[column.name], column.type);
        }
        out.EndObject();
    }
    out.EndArray();
    out.EndObject();
    return {buffer.GetString(), buffer.GetSize()};
}

std::string readText(const std::string& path) {
    // Binary mode keeps line endings as they are, so the comparison in writeIfChanged is exact.
    std::ifstream in(path, std::ios::binary);
    std::stringstream text;
    text << in.rdbuf();
    return text.str();
}

void writeIfChanged(const std::string& path, const std::string& text) {
    // A file that can't be opened reads as empty, so exists is needed for an empty text to create
    // its file.
    if (std::filesystem::exists(path) && readText(path) == text) return;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    std::ofstream out(path, std::ios::binary);
    out << text;
    // Flushing here brings out write errors that the destructor would swallow.
    if (!out.flush()) throw std::runtime_error(path + ": can't be written");
}
