#pragma once

// Whether a line may end between two characters: between words, and in Japanese and Chinese nearly anywhere,
// but never before a full stop or a small kana, nor after an opening bracket.
bool mayBreakBetween(char32_t before, char32_t after);

bool isKana(char32_t);

// How well a reader may pause between `before` and `after`; `earlier` precedes both. Japanese has no spaces:
// its words are told apart by their letters and particles. Where that isn't sure, they stay together.
enum class Pause { InPhrase, BetweenPhrases, AfterComma };
Pause pauseBetween(char32_t earlier, char32_t before, char32_t after);
