#pragma once

// The languages of the game. Texts that carry a language name it as it is written here.
enum class Lang : int { EN, JA, ZH_TW };
