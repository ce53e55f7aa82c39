#pragma once

// The languages of the game. Where a record has a language as a text, such as "ZH_TW", it is spelt as here.
enum class Lang : int { EN, JA, ZH_TW };
