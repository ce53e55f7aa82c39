#include "app/Easing.h"

#include "engine/base/Error.h"
#include "engine/base/Fields.h"

FIELDS(EaseType, type)

namespace {

float linear(float time, float beginning, float change, float duration) {
    return time * change / duration + beginning;
}
float inCubic(float time, float beginning, float change, float duration) {
    float part = time / duration;
    return part * part * part * change + beginning;
}
float outCubic(float time, float beginning, float change, float duration) {
    float part = time / duration - 1;
    return (part * part * part + 1) * change + beginning;
}

}  // namespace

Easing::EaseFunc Easing::GetEaseFunc(const EaseType& easeType) {
    if (easeType.type == "linear") return linear;
    if (easeType.type == "inCubic") return inCubic;
    if (easeType.type == "outCubic") return outCubic;
    throw Error("there is no easing named " + easeType.type);
}
