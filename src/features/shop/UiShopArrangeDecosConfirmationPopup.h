#pragma once

#include "engine/scene/Component.h"

class DecoSummary;
class UiTextSetValueFromKey;

// All looks of a decoration, one below the other.
class UiShopArrangeDecosConfirmationPopup : public Component {
public:
    Handle<UiTextSetValueFromKey> title;
    Handle<Object> panels;
    Handle<DecoSummary> panel;  // a template

    void Init(const List<int>& decoIds);
};
