#pragma once

// The tunes: SUB is played at the picnic, CAVE in the secret garden.
enum class BGM_TRACK : int { NONE, TITLE, MAIN, TALK, SUB, CAVE };
