#include "ui/blocker/InputBlock.h"

#include <utility>

InputBlock::InputBlock(const std::string& name, BlockLayer::Type type, const std::string& text)
    : key(make<Key>(name)) {
    BlockLayer::On(name, type, text);
}

void InputBlock::Key::Release() {
    if (!name.empty()) BlockLayer::Off(name);
    name.clear();
}

void InputBlock::Release() const {
    if (key) key->Release();
}

Wait InputBlock::ReleaseAndWait() const {
    Release();
    return BlockLayer::WaitForBlocklayerToTurnOff();
}

void InputBlock::ReleaseAndThen(const Action<>& next) const {
    BlockLayer::OffAndWaitForBlocklayerToTurnOff(key ? std::exchange(key->name, "") : "", next);
}
