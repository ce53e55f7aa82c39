#pragma once

#include <string>

#include "engine/base/Func.h"
#include "engine/base/TypeOf.h"

// Shared things that templates and code find by their names: sprites, sounds, events, colours. The same name
// always gives the same one; null if there is none.
AnyRef findAsset(const Type& type, const std::string& name);
template <class T>
Ref<T> findAsset(const std::string& name) {
    return Ref<T>(findAsset(typeOf<T>, name));
}

// Where those of a type come from, as a static object in that type's .cpp file:
//   static const AssetsOf<Sprite> sprites(findSprite);  // which keeps what it has found
template <class T>
struct AssetsOf {
    explicit AssetsOf(Ref<T> (*find)(const std::string& name));
};

// All others are plain records. content/assets names them, each with its type and maybe values:
//   popupOpened: GameEvent
//   discount: { PriceColor: { color: ff4400 } }
void loadAssets(const std::string& folderOrFile);
std::string checkAssets();  // makes them all; a line for each mistake

void setAssetSource(const Type& type, Func<AnyRef(const std::string& name)> find);
template <class T>
AssetsOf<T>::AssetsOf(Ref<T> (*find)(const std::string& name)) {
    setAssetSource(typeOf<T>, [find](const std::string& name) -> AnyRef { return find(name); });
}
