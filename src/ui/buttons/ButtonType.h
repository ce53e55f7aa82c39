#pragma once

// What a button means to the player; each kind has its own sound.
enum class ButtonType { NONE, OK, CANCEL };
void PlayButtonSE(ButtonType type);
