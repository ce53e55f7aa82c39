#include "ui/blocker/InputBlock.h"

#include <map>
#include <utility>

static std::map<std::string, int>& holders() {  // how many blocks hold each key
    static std::map<std::string, int> all;
    return all;
}

InputBlock::InputBlock(const std::string& name, BlockLayer::Type type, const std::string& text)
    : key(make<Key>(name)) {
    BlockLayer::On(name, type, text);
}

InputBlock::Key::Key(const std::string& name) : name(name) { ++holders()[name]; }

void InputBlock::Key::Release() {
    if (name.empty()) return;
    std::string released = std::exchange(name, "");
    if (--holders()[released] > 0) return;
    holders().erase(released);
    BlockLayer::Off(released);
}

void InputBlock::Release() const {
    if (key) key->Release();
}

Wait InputBlock::ReleaseAndWait() const {
    Release();
    return BlockLayer::WaitForBlocklayerToTurnOff();
}

void InputBlock::ReleaseAndThen(const Action<>& next) const {
    Release();
    BlockLayer::OffAndWaitForBlocklayerToTurnOff("", next);  // without a key it only waits
}
