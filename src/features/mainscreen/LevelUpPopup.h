#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class Image;
class SpriteAnimation;
class Text;
struct UpdatedStatus;

// Celebrates a new level, and shows what it gives and what can be grown and placed from now on. The player
// gets the level and its gifts only by closing the window; until then the status bar is ahead of the
// player's state. Then the gifts fly to where they are counted, and the level's story is told.
class LevelUpPopup : public Component {
public:
    // Opens once the popups before it have closed. If it is open already, it shows the new level after the
    // current one.
    static void CreateLevelupPopup(int level);

    Handle<Object> window;
    Handle<Text> beforeLevelText, afterLevelText;

    // ---- The animation before the window opens
    Handle<Object> levelupAnimation;
    Handle<Object> medal, badgeOverWindow;  // the medal moves to the place of `badgeOverWindow`
    Handle<SpriteAnimation> badge;
    Handle<Text> number;

    // ---- What the level gives
    struct Reward {
        Handle<Object> row;
        Handle<Image> picture;
        Handle<Text> text;
    };
    Reward jewel, deco, profileIcon;

    // ---- What is new
    Handle<Object> decoAreaHeader, newDecoArea, content;
    Handle<Object> openDecoIcon, openCropIcon;  // templates
    Ref<GameEvent> onLevelUpPopupOpen;

    void SetUp(int level);
    void AddQueue(int level);
    void Close();  // by the OK button or the back key

    void OnStarted() override { start(Celebrate()); }
    void OnDestroyed() override;

private:
    Routine Celebrate();
    Routine AwaitItsMoment();
    Routine Announce();
    Routine TurnNumber();
    Routine MoveBadgeToWindow();
    void LetGiftsPop();
    Routine TakeLevel();
    Routine TellStory();
    void Finish();

    void SetVisible(bool isVisible);
    void ShowRewards();
    void ShowNews();
    void ArrangeNews();
    void FlyRewards(const UpdatedStatus& taken) const;
    void PlayJingle();
    Routine ResumeMusic();

    int level = 0;
    List<int> levelQueue;
    bool isTaken = false, isStoryOver = false, isReviewDue = false;
    Routine resumingMusic;
};
