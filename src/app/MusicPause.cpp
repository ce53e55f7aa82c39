#include "app/MusicPause.h"

#include "app/BGMManager.h"

MusicPause::MusicPause(float fadeSeconds) : seconds(fadeSeconds) {
    if (auto music = BGMManager::Instance()) music->FadeOut(seconds);
}
MusicPause::~MusicPause() {
    if (auto music = BGMManager::Instance()) music->FadeIn(seconds);
}
