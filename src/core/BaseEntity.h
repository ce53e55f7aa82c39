#pragma once

#include <string>

#include "engine/base/Fields.h"
#include "engine/base/Ref.h"

// The encoded form in which the offline mode stores the player's records (OfflineModel.h). It is made from
// and read into a member of the live state:
//
//   std::string kept = BaseEntity::GetEncodedData(GameData::INSTANCE->coreData);
//   BaseEntity::SetData(GameData::INSTANCE->coreData, kept);
struct BaseEntity {
    template <class T>
    static std::string GetEncodedData(const Ref<T>& entity) {
        return encode(entity, typeOf<Ref<T>>);
    }
    // False, with a warning in the log, when the text is damaged: the member stays as it was.
    template <class T>
    static bool SetData(Ref<T>& entity, const std::string& data) {
        return decode(entity, data, typeOf<Ref<T>>);
    }

private:
    static std::string encode(const AnyRef& entity, const Type& type);
    static bool decode(AnyRef& entity, const std::string& data, const Type& type);
};
