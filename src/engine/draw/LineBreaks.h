#pragma once

// Whether a line may end between two characters: between words, and in Japanese and Chinese nearly anywhere,
// but never before a full stop or a small kana, nor after an opening bracket.
bool mayBreakBetween(char32_t before, char32_t after);
