#include "engine/draw/LineBreaks.h"

#include <string_view>

static constexpr std::u32string_view neverFirst =
    U"、。，．・：；？！!?,.:;%％‰℃゛゜ヽヾゝゞ々ー～〜…‥—」』）］｝〉》】〕”’)]}»"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
    U"的了嗎呢吧們";  // Chinese words that belong to the one before
static constexpr std::u32string_view neverLast = U"「『（［｛〈《【〔“‘([{«¥￥＄$#＃";

static bool has(std::u32string_view all, char32_t one) { return all.find(one) != all.npos; }

// Characters that need no space beside them: kanji, kana, emoji and pictures (RichText::picture).
static bool standsAlone(char32_t c) {
    return (c >= 0x2e80 && c < 0xfb00) || (c >= 0xff00 && c < 0xffe7) || (c >= 0x20000 && c < 0x40000) ||
           (c >= 0x1f300 && c < 0x1fb00) || c == 0xfffc;
}

static bool katakana(char32_t c) { return (c >= 0x30a1 && c <= 0x30fa) || c == U'ー'; }

bool mayBreakBetween(char32_t before, char32_t after) {
    if (after == ' ' || after == 0x3000 || has(neverFirst, after) || has(neverLast, before)) return false;
    if (before == ' ' || before == 0x3000 || before == 0x200b) return true;
    if ((before == '-' || before == '/') && !(after >= '0' && after <= '9')) return true;
    if (katakana(before) && katakana(after)) return false;  // a loan word reads better in one piece
    return standsAlone(before) || standsAlone(after);
}

static bool hiragana(char32_t c) { return c >= 0x3041 && c <= 0x3096; }
bool isKana(char32_t c) { return hiragana(c) || katakana(c); }
static bool kanji(char32_t c) { return (c >= 0x4e00 && c <= 0x9fff) || c == U'々'; }

static constexpr std::u32string_view commas = U"、。，！？…", spaces = U"!? \u3000\u200b", prefixes = U"おご",
                                     particles = U"がにでのへ";
// 受け取る and 食べ物 are one word; に and で go on in には and です, が in 上がる.
static constexpr std::u32string_view insideVerbs = U"いえきぎけげしせちびべみめりれ",
                                     afterParticles = U"はもとのへがにできすしなるりらろれ";

static bool startsPhrase(char32_t earlier, char32_t before, char32_t after) {
    auto isDigit = [](char32_t c) { return c >= '0' && c <= '9'; };
    if (has(spaces, before) || has(neverLast, after) || before == U'を') return true;
    // Neither お茶 nor 3つ目 pauses after its first kana.
    if (!hiragana(before) || has(prefixes, before) || isDigit(earlier)) return false;
    if (earlier == U'も' && before == U'う') return false;  // もう一度
    if (isDigit(after)) return has(U"がはにで", before);
    if (!hiragana(after)) return !kanji(earlier) || !has(insideVerbs, before);
    bool followsNoun = kanji(earlier) || katakana(earlier) || earlier == U'」';
    return followsNoun && has(particles, before) && (before == U'の' || !has(afterParticles, after));
}

Pause pauseBetween(char32_t earlier, char32_t before, char32_t after) {
    if (has(commas, before)) return Pause::AfterComma;
    return startsPhrase(earlier, before, after) ? Pause::BetweenPhrases : Pause::InPhrase;
}
