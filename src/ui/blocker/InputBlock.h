#pragma once

#include "ui/blocker/BlockLayer.h"

// Blocks the input until it is released, or its last copy is destroyed. Several blocks with the same key end
// with the last of them. As a local variable of a routine it ends with the routine, however that ends; as a
// member, with its owner; captured by the callbacks of a server call, with the call.
//
//   InputBlock block("picnic");
//   co_await ...;
//   co_await block.ReleaseAndWait();  // and then show the result
class InputBlock {
public:
    InputBlock() = default;
    explicit InputBlock(const std::string& key, BlockLayer::Type type = BlockLayer::Type::TextOverlay,
                        const std::string& text = "");
    void Release() const;
    Wait ReleaseAndWait() const;                      // waits until no blocker is shown
    void ReleaseAndThen(const Action<>& next) const;  // for callbacks: calls `next` after that wait

private:
    struct Key {
        explicit Key(const std::string& name);
        std::string name;
        ~Key() { Release(); }
        void Release();
    };
    Ref<Key> key;
};
