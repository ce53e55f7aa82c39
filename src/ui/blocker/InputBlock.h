#pragma once

#include "ui/blocker/BlockLayer.h"

// Blocks the input until it is released or gone; copies stand for the same block, and of several with one key
// the last one counts. As a local of a routine it goes however the routine ends, and with the routine's
// component. As a member it goes with its owner, and captured by the callbacks of a server call it goes with
// them.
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
    Wait ReleaseAndWait() const;                      // until no blocker is shown
    void ReleaseAndThen(const Action<>& next) const;  // for callbacks: the same, and then goes on

private:
    struct Key {
        explicit Key(const std::string& name);
        std::string name;
        ~Key() { Release(); }
        void Release();
    };
    Ref<Key> key;
};
