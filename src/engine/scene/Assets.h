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

// Registers the function that finds the assets of one type, as a static object in that type's .cpp file. The
// function itself has to return the same object for the same name:
//   static const AssetsOf<Sprite> sprites(findSprite);
template <class T>
struct AssetsOf {
    explicit AssetsOf(Ref<T> (*find)(const std::string& name));
};

// Other assets are plain records. content/assets defines them by name, type and, if needed, values:
//   popupOpened: GameEvent
//   discount: { PriceColor: { color: ff4400 } }
void loadAssets(const std::string& folderOrFile);
std::string checkAssets();  // makes all assets of content/assets; returns a line for each mistake

void setAssetSource(const Type& type, Func<AnyRef(const std::string& name)> find);
template <class T>
AssetsOf<T>::AssetsOf(Ref<T> (*find)(const std::string& name)) {
    setAssetSource(typeOf<T>, [find](const std::string& name) -> AnyRef { return find(name); });
}
