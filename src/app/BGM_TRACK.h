#pragma once

// The tunes, by where they belong.
enum class BGM_TRACK : int { NONE, TITLE, MAIN, TALK, SUB, CAVE };
