#include "farm/decos/DecoFactory.h"

#include <cctype>

#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"
#include "engine/scene/Templates.h"
#include "farm/grid/GridController.h"

namespace {
struct DecoLook {
    int id = 0;
    std::string kind;
};
struct DecoLooks {
    List<Ref<DecoLook>> rows;
};
}  // namespace
FIELDS(DecoLook, id, kind)
FIELDS(DecoLooks, rows)

// The template of a deco's kind: StillDeco for the kind "still", which also serves decos that aren't in
// deco_looks.json.
static Handle<DecoObject> templateOf(int decoId) {
    static const Map<int, std::string> kinds = [] {
        Map<int, std::string> byId;
        auto looks = fromJson<Ref<DecoLooks>>(readText("Json/deco_looks.json"));
        for (const Ref<DecoLook>& look : looks->rows) byId.set(look->id, look->kind);
        return byId;
    }();
    std::string kind = kinds.has(decoId) ? kinds.get(decoId) : "still";
    kind[0] = char(std::toupper(static_cast<unsigned char>(kind[0])));
    Handle<Object> found = findTemplate(kind + "Deco");
    if (!found) throw Error("deco " + std::to_string(decoId) + " is of an unknown kind: " + kind);
    return found->get<DecoObject>();
}

Handle<DecoObject> DecoFactory::Create(int decoId, Handle<GridController> grid, Handle<Object> parent) {
    if (!DecoHolder::INSTANCE->FindById(decoId)) {
        logError("MISSING DECO ID : " + std::to_string(decoId));
        return nullptr;
    }
    return instantiate(templateOf(decoId), parent, [&](Object& object) {
        Handle<DecoObject> deco = object.get<DecoObject>();
        deco->decoId = decoId;
        deco->grid = grid;
        object.name = "deco" + std::to_string(decoId);
    });
}
