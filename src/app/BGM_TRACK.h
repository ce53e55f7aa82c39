#pragma once

// The tunes, named after the places where they are played.
enum class BGM_TRACK : int { NONE, TITLE, MAIN, TALK, SUB, CAVE };
