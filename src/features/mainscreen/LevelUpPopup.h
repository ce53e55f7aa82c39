#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Routine.h"

class Canvas;
class Image;
class SpriteAnimation;
class Text;
struct UpdatedStatus;

// The great moment of a new level: its number turns, then the player sees what it gives and what can be grown
// and placed from now on. The OK takes the level with all that; until then the status bar is ahead of the
// player's state. What was given flies to its place, and the level's story is told.
class LevelUpPopup : public Component {
public:
    // In turn with other popups. Levels that are reached together follow each other in one.
    static void CreateLevelupPopup(int level);

    Handle<Object> window;
    Handle<Text> beforeLevelText, afterLevelText;

    // ---- What comes first, alone
    Handle<Object> levelupAnimation;
    Handle<Object> medal, badgeOverWindow;  // it moves from one place to the other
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
    void Close();  // the OK button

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

    int level = 0, reviewLevel = 0;
    List<int> levelQueue;
    bool isTaken = false, isStoryOver = false;
    Routine resumingMusic;
};
