#include "features/story/UiCharaTalkPopup.h"

#include <algorithm>

#include "app/BGMManager.h"
#include "app/SpriteDirectory.h"
#include "core/tables/CharaTalkHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/story/TalkCast.h"
#include "features/story/UiTextWindow.h"
#include "ui/motion/UiScaleTween.h"
#include "ui/motion/UiScreenFader.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiCharaTalkPopup, Component)
FIELDS(UiCharaTalkPopup, bgSlideTime, talkImageFadeTime, fadeWaitTime, textWindow, narrationWindow, imgBg,
       imgTalkImage, screenFader, btnSkip, cast)
HANDLERS(UiCharaTalkPopup, OnUserInput, OnBtnSkip)

void UiCharaTalkPopup::OnCreated() {
    commandProcessor = object.add<CommandProcessor>();
    if (auto music = BGMManager::Instance()) {
        static BGM_TRACK interrupted = onCloseBgm;  // shared, since a talk may open over another one
        BGM_TRACK before = music->CurrentTrack();
        if (before != BGM_TRACK::NONE && before != BGM_TRACK::TALK) interrupted = before;
        onCloseBgm = interrupted;
        music->Play(BGM_TRACK::TALK);
        onCloseEvent().add({this, [this, music] { music->Play(onCloseBgm); }});
    }
    textWindow->onPrinted.add({cast, [this] { cast->CloseMouth(); }});
}

Event<>& UiCharaTalkPopup::onCloseEvent() const { return object.get<UiPopupScript>()->onCloseEvent; }

// ---- The talk
void UiCharaTalkPopup::Init(int group, const Action<int>& onEnd) {
    id = group;
    OnEnd = onEnd;
    commandProcessor->Init();
    imgBg->object.position.x = object.rect().size.x;
    btnSkip->position.x += object.rect().size.x;
    imgTalkImage->color.a = 0;
    textWindow->Init();
    textWindow->SetWindowInactive();
    narrationWindow->Init();
    narrationWindow->SetWindowActive();
    List<Ref<CharaTalk>> lines = CharaTalkHolder::INSTANCE->GetSortedGroup(id);
    cast->Init(lines);
    FitPicture();

    Scene scene{.colour = imgBg->color};
    if (lines.size()) imgBg->color = scene.colour = ColourOf(*lines[0], scene.colour);
    Then([this] { Slide(0); });
    for (const Ref<CharaTalk>& line : lines) QueueLine(*line, scene);
    QueueEnd(scene);
}

// On a low screen the characters stand a little lower, behind their words, and the picture is smaller: it has
// its place between their heads and the skip button.
void UiCharaTalkPopup::FitPicture() {
    constexpr float GAP = 8, HIGH_ENOUGH = 1345;
    Object& picture = imgTalkImage->object;
    float height = object.rect().size.y, covered = cast->Height() - picture.local().y - height / 2;
    float lower = std::clamp(covered, 0.f, std::max(HIGH_ENOUGH - height, 0.f) * 0.4f);
    cast->object.position.y = -lower;
    picture.position.y += std::max(covered - lower, 0.f);
    float top = picture.parent()->toOwn(btnSkip->toWorld(btnSkip->rect().min)).y - GAP;
    float size = std::min(1.f, (top - picture.local().y) / picture.rect().size.y);
    picture.scale = {size, size};
}

void UiCharaTalkPopup::AddCharaTalkEndAction(int group, const Action<int>& onEnd, const Action<>& endAction) {
    Init(group, onEnd);
    commandProcessor->EnqueueCommand([endAction] { endAction(); });
}
void UiCharaTalkPopup::CharaTalkListSetUp(bool isInList, const Action<>& onSkipped) {
    isCharaTalkList = isInList;
    OnCharaTalkEnd = onSkipped;
}

void UiCharaTalkPopup::Then(const Func<void()>& command) {
    commandProcessor->EnqueueCommand(
        command, [this] { return !busy && textWindow->NotBusy() && narrationWindow->NotBusy(); });
}

// ---- Its lines
Color UiCharaTalkPopup::ColourOf(const CharaTalk& line, Color otherwise) {
    const List<int>& c = line.chara_talk_bg_color;
    return c && c.size() == 3 ? Color{c[0] / 255.f, c[1] / 255.f, c[2] / 255.f, 1} : otherwise;
}

void UiCharaTalkPopup::QueueLine(const CharaTalk& line, Scene& scene) {
    if (line.narration)
        HideTalkWindow(scene);
    else if (std::exchange(scene.narrates, false))
        Then([this] { narrationWindow->CloseWindow(); });
    QueuePicture(line, scene);
    if (line.narration)
        QueueNarration(line, scene);
    else
        QueueSpeech(line, scene);
}

void UiCharaTalkPopup::HideTalkWindow(Scene& scene) {
    if (std::exchange(scene.talks, false)) Then([this] { textWindow->SetWindowInactive(); });
}

void UiCharaTalkPopup::QueuePicture(const CharaTalk& line, Scene& scene) {
    Color colour = ColourOf(line, scene.colour);
    int image = line.chara_talk_scene_image;
    if (image == scene.image) return QueueColour(colour, scene);
    if (image) HideTalkWindow(scene);
    if (scene.image) Then([this] { FadeImage(false); });
    QueueColour(colour, scene);
    if (image)
        Then([this, image] {
            imgTalkImage->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::STORY, image);
            FadeImage(true);
        });
    scene.image = image;
}

// The colour changes while the screen is covered.
void UiCharaTalkPopup::QueueColour(Color colour, Scene& scene) {
    if (colour == scene.colour) return;
    scene.colour = colour;
    Then([this] { FadeScreen(true); });
    Then([this, colour] {
        imgBg->color = colour;
        Await(tween().wait(fadeWaitTime));
    });
    Then([this] { FadeScreen(false); });
}

static std::string wordsOf(const CharaTalk& line) {
    return LocalizeHolder::INSTANCE->GetText("chara_talk_" + std::to_string(line.id));
}

void UiCharaTalkPopup::QueueNarration(const CharaTalk& line, Scene& scene) {
    if (!std::exchange(scene.narrates, true))
        Then([this] {
            cast->LetAllListen();
            narrationWindow->ClearTextAndOpenWindow();
        });
    for (const auto& command : narrationWindow->CreateBodyTextCmdSet(wordsOf(line))) Then(command);
}

void UiCharaTalkPopup::QueueSpeech(const CharaTalk& line, Scene& scene) {
    if (std::exchange(scene.speaker, line.talk_chara_id) != line.talk_chara_id) HideTalkWindow(scene);
    Then([this, who = line.talk_chara_id, isOpen = scene.talks] {
        if (!isOpen) ShowSpeaker(who);
    });
    scene.talks = true;
    Ref<CharaTalk> words = make<CharaTalk>(line);  // a copy, since the step is done later
    Then([this, words] { cast->Speak(*words); });
    for (const auto& command : textWindow->CreateBodyTextCmdSet(wordsOf(line))) Then(command);
}

void UiCharaTalkPopup::ShowSpeaker(int charaId) {
    textWindow->SetHeaderText(LocalizeHolder::INSTANCE->GetTalkCharaName(charaId));
    textWindow->SetHeaderIcon(
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CHARA_ICON, charaId));
    textWindow->SetWindowOpen();
    textWindow->SetWindowActive();
    textWindow->object.get<UiScaleTween>()->DoScaleTween();
}

// ---- Its end
void UiCharaTalkPopup::QueueEnd(const Scene& scene) {
    Then([this] { btnSkip->hide(); });
    if (scene.image) Then([this] { FadeImage(false); });
    if (scene.talks) Then([this] { textWindow->CloseWindow(); });
    if (scene.narrates) Then([this] { narrationWindow->CloseWindow(); });
    Then([this] { Slide(-object.rect().size.x); });
    commandProcessor->EnqueueCommand([this] {
        object.get<UiPopupScript>()->Close();
        OnEnd(id);
    });
}

void UiCharaTalkPopup::OnBtnSkip() {
    if (!btnSkip->shown()) return;
    btnSkip->hide();
    textWindow->object.get<UiScaleTween>()->FinishSequence();
    commandProcessor->Init();
    Then([this] {
        cast->LetAllListen();
        textWindow->CloseWindow();
        narrationWindow->CloseWindow();
        FadeImage(false);
    });
    QueueEnd({});
    if (isCharaTalkList) commandProcessor->EnqueueCommand([this] { OnCharaTalkEnd(); });
}

void UiCharaTalkPopup::OnUserInput() {
    textWindow->OnUserInput();
    narrationWindow->OnUserInput();
}

// ---- What moves
void UiCharaTalkPopup::Await(Tween motion) {
    moving.stop();
    busy = true;
    moving = motion.call({this, [this] { busy = false; }});
}
void UiCharaTalkPopup::Slide(float toX) {
    float buttonX = btnSkip->position.x + toX - imgBg->object.position.x;
    Await(tween()
              .to(imgBg->object, &Object::position, onlyX(toX), bgSlideTime)
              .ease(Ease::OutCubic)
              .with(btnSkip, &Object::position, onlyX(buttonX), bgSlideTime)
              .ease(Ease::OutCubic));
}
void UiCharaTalkPopup::FadeImage(bool in) {
    Await(tween().to(imgTalkImage, &Image::color, onlyAlpha(in), talkImageFadeTime));
}
void UiCharaTalkPopup::FadeScreen(bool in) {
    busy = true;
    screenFader->object.show();
    Action<> done{this, [this, in] {
                      screenFader->object.show(in);
                      busy = false;
                  }};
    if (in)
        screenFader->FadeIn(done);
    else
        screenFader->FadeOut(done);
}
