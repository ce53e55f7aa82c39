#include "engine/draw/LineBreaks.h"

#include <string_view>

static constexpr std::u32string_view neverFirst =
    U"、。，．・：；？！!?,.:;%％‰℃゛゜ヽヾゝゞ々ー～〜…‥—」』）］｝〉》】〕”’)]}»"
    U"ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ";
static constexpr std::u32string_view neverLast = U"「『（［｛〈《【〔“‘([{«¥￥＄$#＃";

static bool has(std::u32string_view all, char32_t one) { return all.find(one) != all.npos; }

static bool standsAlone(char32_t c) {  // needs no space beside it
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
