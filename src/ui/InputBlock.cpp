#include "ui/InputBlock.h"

InputBlock::InputBlock(const std::string& name, BlockLayer::Type type, const std::string& text)
    : key(make<Key>(name)) {
    BlockLayer::On(name, type, text);
}

void InputBlock::Key::Release() {
    if (!name.empty()) BlockLayer::Off(name);
    name.clear();
}

void InputBlock::Release() {
    if (key) key->Release();
}

Wait InputBlock::ReleaseAndWait() {
    Release();
    return BlockLayer::WaitForBlocklayerToTurnOff();
}
