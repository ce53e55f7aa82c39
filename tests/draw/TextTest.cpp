#include "Stage.h"
#include "engine/draw/Font.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

class TextTest : public Stage {
protected:
    Handle<Text> write(const std::string& words, Vec2 where, Vec2 size) {
        auto text = put<Text>(where, size);
        text->text = words;
        text->font = font;
        return text;
    }
    void SetUp() override {
        Stage::SetUp();
        FontFile::openFolder(CONTENT_DIR "/fonts");
        font = make<Font>();
        font->files = {"MPLUSRounded1c_700Bold.ttf", "NotoSansTC_700Bold.ttf"};
    }
    Ref<Font> font;
};

TEST_F(TextTest, ThePreferredSizeFollowsEachChangeAtOnce) {
    auto text = write("いちご", {}, {300, 100});
    EXPECT_FLOAT_EQ(text->preferredSize().x, 28 * 3);
    text->size = 20;
    text->left = 7;
    EXPECT_FLOAT_EQ(text->preferredSize().x, 20 * 3 + 7);
    float line = text->preferredSize().y;
    text->text = "い\\nち<br>ご\n";
    EXPECT_EQ(text->lineCount(), 4);
    EXPECT_FLOAT_EQ(text->preferredSize().y, line * 4);
    text->text = "";
    EXPECT_EQ(text->lineCount(), 0);
}

TEST_F(TextTest, LinesBreakWhereReadersExpectIt) {
    struct {
        const char *words, *lines;
    } cases[] = {
        {"きょうはいい天気", "きょうは/いい天気"},
        {"いちごが、赤い", "いちご/が、赤い"},  // no line begins with a comma
        {"いちご「赤い」", "いちご/「赤い」"},  // or ends with a bracket
        {"ねえキャベツ", "ねえ/キャベツ"},      // loan words stay whole
        {"おにんぎょう", "おにん/ぎょう"},      // small letters follow theirs
        {"ねえ、はな", "ねえ、/はな"},          // no letter stays alone
        {"花が見えるよ", "花が/見えるよ"},      // words that belong together stay so
        {"石のもよう", "石の/もよう"},
        {"上がります", "上がり/ます"},  // no particle: it is in the middle of a word
        {"はい、はなびだ", "はい、/はなびだ"},
        {"ね、もう一度", "ね、/もう一度"},
        {"one two three", "one two /three"},
        {"歡迎來到農場", "歡迎來到/農場"},
        {"送出可愛的花", "送出可/愛的花"},    // 的 belongs to the word before it
        {"abcdefghijklm", "abcdefg/hijklm"},  // a word without room of its own
        {"花が見えるよ\n花が見える花が", "花が/見えるよ\n/花が見え/る花が"},  // each paragraph by itself
    };
    for (auto& each : cases) {
        auto text = write(each.words, {}, {28 * 4 + 1, 300});
        std::string lines;
        for (int i = 0, at = 0; i < text->characterCount(); ++i) {
            if (i && text->caretAt(i).y < text->caretAt(i - 1).y) lines += '/';
            int bytes = static_cast<unsigned char>(each.words[at]) < 0x80 ? 1 : 3;
            lines.append(each.words, std::size_t(at), std::size_t(bytes));
            at += bytes;
        }
        EXPECT_EQ(lines, each.lines);
    }
}

TEST_F(TextTest, ItShrinksToFit) {
    auto text = write("畑をひろげる", {}, {84, 30});
    text->smallest = 10;
    EXPECT_EQ(text->lineCount(), 1);
    EXPECT_NEAR(text->preferredSize().x, 84, 2);
    text->smallest = 20;  // too large to fit
    EXPECT_EQ(text->lineCount(), 2);
    text->wrap = false;
    text->smallest = 10;
    EXPECT_NEAR(text->preferredSize().x, 84, 2);
}

TEST_F(TextTest, TagsChangeTheStyleAndUnknownOnesAreShown) {
    auto text = write("<color=#ff0000>■</color>■<color=\"blue\">■", {}, {300, 100});
    text->size = 40;
    shoot("tags");
    EXPECT_EQ(at({320, 640}), "f00");
    EXPECT_EQ(at({360, 640}), "fff");
    EXPECT_EQ(at({400, 640}), "00f");
    text->visible = 1;
    shoot();
    EXPECT_EQ(at({320, 640}), "f00");  // stays where it is
    EXPECT_EQ(at({360, 640}), "000");
    text->text = "<size=20>■</size><sprite name=\"blue\">";
    text->visible = -1;
    EXPECT_FLOAT_EQ(text->preferredSize().x, 20 + 40 * 1.2f);
    for (const char* words : {"a < b", "<3", "<nothing>", "<color=x>", "<size=>"}) {
        text->text = words;
        EXPECT_EQ(text->characterCount(), int(std::string(words).size()));
    }
    text->text = "<lt>b>x<backslash>n";
    EXPECT_EQ(text->characterCount(), 6);
    text->text = "<b>x</b>";
    EXPECT_EQ(text->characterCount(), 1);
    text->plain = true;
    EXPECT_EQ(text->characterCount(), 8);
}

TEST_F(TextTest, TheOutlineTakesTheInkOfThePictureBelow) {
    auto button = put<Image>({}, {200, 100});
    button->sprite = findSprite("red");
    auto row = put("row", {}, {200, 100}, button->object);
    auto text = write("■", {}, {});
    text->object.setParent(row);
    text->size = 40;
    font->outline = 0.2f;
    font->outlineColor = {0, 1, 0, 1};
    font->inked = true;
    Vec2 edge{360 - 20, 640};
    shoot("ink");
    EXPECT_EQ(at(edge), "0f0");  // the picture has no ink of its own
    button->instead = make<Sprite>(*button->sprite);
    button->instead->ink = {0, 0, 1, 1};
    shoot("ink");
    EXPECT_EQ(at(edge), "00f");
    EXPECT_EQ(at({360, 640}), "fff");
}

TEST_F(TextTest, CaretsStandBetweenLetters) {
    auto text = write("いちご\nか", {}, {300, 100});
    EXPECT_EQ(text->caretAt(1).x - text->caretAt(0).x, 28);
    EXPECT_EQ(text->characterAt(text->caretAt(2) + Vec2{5, 3}), 2);
    EXPECT_EQ(text->characterAt({200, 30}), 3);  // the end of the first line
    EXPECT_EQ(text->characterAt({200, -30}), 5);
}
