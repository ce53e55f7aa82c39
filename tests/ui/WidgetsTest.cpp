#include "UiStage.h"
#include "core/CommonUtil.h"
#include "engine/base/Frame.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Assets.h"
#include "ui/controls/UiBadge.h"
#include "ui/controls/UiGauge.h"
#include "ui/controls/UiImageSizeEnforcer.h"
#include "ui/motion/UiBouncer.h"
#include "ui/texts/ColorVar.h"
#include "ui/texts/FarmNameText.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextCountTotal.h"
#include "ui/texts/UiTextPercentage.h"
#include "ui/texts/UiTextTime.h"
#include "ui/texts/UiTextTimeProgress.h"

class WidgetsTest : public UiStage {
protected:
    template <class T>
    static Handle<T> Labelled() {
        auto label = newObject("label");
        label->add<Text>()->text = "as before";
        return label->add<T>();
    }
    template <class T>
    static std::string Shown(const Handle<T>& widget) {
        return widget->object.template get<Text>()->text;
    }
};

TEST_F(WidgetsTest, AFullGaugeGlowsUntilItIsNotFull) {
    auto gauge = instantiate(findTemplate("GlowingGauge"))->get<UiGauge>();
    float width = gauge->background()->rect().size.x;
    EXPECT_EQ(gauge->mask->rect().size.x, width / 4);
    auto highlight = gauge->background()->child(1);
    gauge->SetValue(1.5f);
    EXPECT_EQ(gauge->mask->rect().size.x, width);
    EXPECT_EQ(gauge->gauge->sprite, gauge->fullInnerSprite);
    Engine::run(0.25f);
    EXPECT_GT(highlight->get<Image>()->color.a, 0.9f);
    Engine::run(0.75f);
    EXPECT_EQ(highlight->get<Image>()->color.a, 0);
    EXPECT_TRUE(highlight->shown());
    gauge->SetValue(0.99f);
    Engine::run(0.05f);
    EXPECT_FALSE(highlight->shown());
    EXPECT_NE(gauge->gauge->sprite, gauge->fullInnerSprite);
}

TEST_F(WidgetsTest, AFarmNameShrinksBeforeItIsCutAndNeverLeavesItsRoom) {
    auto label = newObject("label")->add<Text>();
    label->object.size = {200, 40};
    label->size = 26;
    label->smallest = 20;
    label->wrap = false;
    for (const auto& [name, isWhole] : {std::pair("Sunny Hill", true), std::pair("Sunny Hillside Farm", true),
                                        std::pair("WWWWWWWWWWWWWWWWWWWW", false)}) {
        showFarmName(*label, name, Lang::EN);
        EXPECT_EQ(label->text == name, isWhole) << label->text;
        EXPECT_LE(label->preferredSize().x, 201) << label->text;
    }
}

TEST_F(WidgetsTest, ABadgeShowsTheMostImportantCount) {
    auto urgent = make<BadgeCount>(), other = make<BadgeCount>();
    auto holder = newObject("holder");
    auto badge = holder->add<UiBadge>();
    holder->hide();
    badge->pairs = {{urgent, newObject("urgent")}, {other, newObject("other")}};
    auto shown = [&] { return badge->pairs[0].badge->shown() * 10 + badge->pairs[1].badge->shown(); };
    other->SetCount(2);
    holder->show();
    EXPECT_EQ(shown(), 1);
    urgent->AddToCount(1);
    EXPECT_EQ(shown(), 10);
    urgent->SetCount(0);
    EXPECT_EQ(shown(), 1);
    destroyNow(holder);
    other->SetCount(0);  // its badge was destroyed
}

TEST_F(WidgetsTest, APictureKeepsItsLimits) {
    auto picture = newObject("picture");
    picture->add<Image>();
    auto limits = picture->add<UiImageSizeEnforcer>();
    limits->maxWidth = limits->maxHeight = 100;
    limits->keepAspect = true;
    limits->SetSprite(blankSprite({400, 200}));
    EXPECT_EQ(picture->rect().size, (Vec2{100, 50}));
    limits->minHeight = 80;
    limits->EnforceMaxSize();
    EXPECT_EQ(picture->rect().size, (Vec2{160, 80}));
}

TEST_F(WidgetsTest, ABouncerReturnsToItsPlace) {
    auto thing = newObject("thing");
    auto bouncer = thing->add<UiBouncer>();
    thing->position.y = 5;  // a layout puts it there later
    bouncer->StartBouncing(UiBouncer::BounceType::INTERMITTANT);
    float highest = 0;
    int hops = 0;
    for (int i = 0; i < 300; ++i) {
        float before = thing->position.y;
        Engine::runFrame(1 / 60.f);
        highest = std::max(highest, thing->position.y);
        hops += before == 5 && thing->position.y > 5;
    }
    EXPECT_NEAR(highest, 11, 0.2f);
    EXPECT_GE(hops, 4);
    EXPECT_LE(hops, 7);
    bouncer->StartBouncing(UiBouncer::BounceType::CONTINUOUS);
    Engine::run(0.55f);
    bouncer->StopBouncing();
    EXPECT_EQ(thing->position.y, 5);
}

TEST_F(WidgetsTest, DurationsShowTheirTwoLargestUnits) {
    struct Case {
        float seconds;
        const char* shown;
    };
    for (auto [seconds, shown] : {Case{0, "as before"},
                                  {59.2f, "1m"},
                                  {3600, "1h"},
                                  {3661, "1h 1m"},
                                  {90061, "1d 1h"},
                                  {86400, "1d"},
                                  {0.4f, "1s"},
                                  {90, "1m 30s"}}) {
        auto time = Labelled<UiTextTime>();
        time->SetTimeAmount(seconds);
        EXPECT_EQ(Shown(time), shown) << seconds;
    }
}

TEST_F(WidgetsTest, ACountdownEndsAtZeroAndAShortOneIsFull) {
    driveDeviceTime(1000000);
    auto gauge = instantiate(findTemplate("Gauge"))->get<UiGauge>();
    auto countdown = Labelled<UiTextTimeProgress>();
    countdown->object.add<UiTextTime>();
    countdown->gauge = gauge;
    std::int64_t now = CommonUtil::DeviceTime();
    countdown->StartProgress(now - 118000, now + 2900);
    Engine::run(0.5f);
    EXPECT_EQ(Shown(countdown), "3s");
    EXPECT_NEAR(gauge->fillPercent, 1 - 2.4f / 120, 0.001f);
    Engine::run(3);
    EXPECT_EQ(Shown(countdown), "0s");
    EXPECT_EQ(gauge->fillPercent, 1);
    countdown->StartProgress(now, now + 900);
    Engine::run(0.1f);
    EXPECT_EQ(gauge->fillPercent, 1);
    driveDeviceTime(0);
}

TEST_F(WidgetsTest, CountsBelowTheirTotalAreColoured) {
    auto ratio = Labelled<UiTextCountTotal>();
    ratio->gauge = instantiate(findTemplate("Gauge"))->get<UiGauge>();
    ratio->changeColorWhenNotEnough = true;
    ratio->notEnoughColor = findAsset<ColorVar>("notEnough");
    ratio->SetCountTotal(3.7f, 5);
    EXPECT_EQ(Shown(ratio), "<color=#C03530FF>3</color>/5");
    EXPECT_FLOAT_EQ(ratio->gauge->fillPercent, 0.74f);
    ratio->SetCountTotal(0, 0);
    EXPECT_EQ(Shown(ratio), "0/0");
    EXPECT_EQ(ratio->gauge->fillPercent, 0);

    auto percentage = Labelled<UiTextPercentage>();
    for (auto [fraction, shown] : {std::pair{0.125f, "12%"}, {0.375f, "38%"}}) {
        percentage->SetPercentage(fraction);
        EXPECT_EQ(Shown(percentage), shown);
    }
}

TEST_F(WidgetsTest, APriceShowsWhenItIsFreeOrTooHigh) {
    auto price = instantiate(findTemplate("Price"))->get<UiTextCountIcon>();
    Color normal = price->txtPrice->color;
    price->Init({.count = 12480, .countNotEnough = true, .iconSprite = sprite("jewel")});
    EXPECT_EQ(price->txtPrice->text, "12,480");
    EXPECT_EQ(price->txtPrice->color, findAsset<ColorVar>("notEnough")->value);
    EXPECT_EQ(price->imgIcon->sprite, sprite("jewel"));
    price->SetCount(7);
    EXPECT_EQ(price->txtPrice->color, normal);
    price->showFreeTextWhenZero = true;
    price->SetCount(0);
    EXPECT_EQ(price->countText(), "Free");
    EXPECT_FALSE(price->imgIcon->object.shown());
    price->Init({.countText = "many"});
    EXPECT_EQ(price->txtPrice->text, "many");
}
