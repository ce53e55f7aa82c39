#include "ui/controls/InstantiableObject.h"

#include "engine/base/Fields.h"

FIELDS(InstantiableObject, objectTemplate)

void InstantiableObject::DestroyInstance() {
    destroy(instance);
    instance = nullptr;
}
