#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/base/List.h"
#include "engine/base/Resources.h"

// A table of content/tables that isn't sent to players: `ServerTable<StartTile>::read("start_tile")`.
template <class Row>
struct ServerTable {
    List<Ref<Row>> rows;
    static List<Ref<Row>> read(const std::string& name) {
        return fromJson<ServerTable>(readText("Json/" + name + ".json")).rows;
    }
};
