#include "core/BaseEntity.h"

#include "core/StorageManager.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

std::string BaseEntity::encode(const AnyRef& entity, const Type& type) {
    return StorageManager::Encode(toJson(&entity, type));
}
bool BaseEntity::decode(AnyRef& entity, const std::string& data, const Type& type) {
    try {
        AnyRef read;
        fromJson(StorageManager::Decode(data), &read, type);
        if (!read) throw Error("it is null");
        entity = read;
        return true;
    } catch (const Error& error) {
        logWarning(std::string("A stored ") + type.of->name + " can't be read: " + error.what());
        return false;
    }
}
