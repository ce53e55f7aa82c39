#pragma once

// Whether a line may end between two characters: between words, and in Japanese and Chinese nearly anywhere,
// but never before a full stop or a small kana, nor after an opening bracket.
bool mayBreakBetween(char32_t before, char32_t after);

// Whether words begin there that belong together: the place at which a reader would pause. Japanese has no
// spaces; its words are told apart by their letters and particles. Whoever isn't sure says no.
bool startsPhrase(char32_t earlier, char32_t before, char32_t after);
