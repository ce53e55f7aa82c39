#include "app/DesktopNotifications.h"

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"

COMPONENT(DesktopNotifications, Component)
FIELDS(DesktopNotifications, card, title, body, slideTime, showTime)
HANDLERS(DesktopNotifications, Close)

namespace {

struct CardsInTheWindow : PlatformNotifications {
    void Schedule(const std::string&, const NotificationData& data) override {
        if (auto cards = DesktopNotifications::Instance()) cards->Schedule(data);
    }
    void CancelAll() override {
        if (auto cards = DesktopNotifications::Instance()) cards->CancelAll();
    }
};

}  // namespace

void DesktopNotifications::OnCreated() {
    SingletonComponent::OnCreated();
    card->hide();
    provided<PlatformNotifications> = make<CardsInTheWindow>();
}

void DesktopNotifications::CancelAll() {
    waiting = {};
    Close();
}

void DesktopNotifications::OnUpdate() {
    if (remaining > 0) {
        remaining -= frame.seconds;
        if (remaining <= 0) Slide(false);
        return;
    }
    for (int i = 0; i < waiting.size(); ++i) {
        if (waiting[i].FireTime > CommonUtil::LocalTime()) continue;
        NotificationData due = waiting[i];
        waiting.removeAt(i);
        return Show(due);
    }
}

void DesktopNotifications::Show(const NotificationData& data) {
    title->text = data.Title;
    body->text = data.Body;
    remaining = showTime;
    card->show();
    Slide(true);
}

void DesktopNotifications::Close() {
    if (remaining <= 0) return;
    remaining = 0;
    Slide(false);
}

void DesktopNotifications::Slide(bool in) {
    float height = card->rect().size.y, margin = 20;
    if (in) card->position.y = height;
    sliding.stop();  // otherwise the end of the last slide would hide the card
    sliding =
        tween().to(card, &Object::position, onlyY(in ? -margin : height), slideTime).ease(Ease::OutQuad);
    if (!in) sliding.call({card, [gone = card] { gone->hide(); }});
}
