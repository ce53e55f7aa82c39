#pragma once

#include "core/records/InboxEntity.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Image;
class Text;
class UiButton;
struct ColorVar;
struct Sprite;

// One present in the inbox or its history.
class UiInboxScrollItem : public Component {
public:
    Handle<Image> icon;
    Handle<Object> iconBg;
    Handle<Text> title, details, receivedInfo;
    Handle<UiButton> btnTake;
    Handle<Object> btnFind;
    Ref<ColorVar> warningTextColor;

    Ref<Inbox> present;
    Action<> onTake, onFind;

    void Init(const Ref<Inbox>& shown);
    void Warn(const std::string& warning);  // why it can't be taken now
    bool IsWarned() const { return warningAdded; }

    void OnBtnTake() { onTake(); }
    void OnBtnGotoMenu();  // opens the search for the player whom the message names

    static std::string NameOf(const Inbox& what);
    static Ref<Sprite> PictureOf(const Inbox& what);

private:
    void FitDetails();
    std::string findID;  // id of another player whom the message names; empty: none
    bool warningAdded = false;
};
