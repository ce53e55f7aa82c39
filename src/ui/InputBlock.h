#pragma once

#include "ui/BlockLayer.h"

// Blocks the input until it is released or gone; copies stand for the same block. As a local of a routine it
// goes however the routine ends, and with the routine's component; as a member it goes with its owner.
//
//   InputBlock block("picnic");
//   co_await ...;
//   co_await block.ReleaseAndWait();  // and then show the result
class InputBlock {
public:
    InputBlock() = default;
    explicit InputBlock(const std::string& key, BlockLayer::Type type = BlockLayer::Type::TextOverlay,
                        const std::string& text = "");
    void Release();
    Wait ReleaseAndWait();  // until no blocker is shown

private:
    struct Key {
        std::string name;
        ~Key() { Release(); }
        void Release();
    };
    Ref<Key> key;
};
