#pragma once

#include "engine/base/Color.h"
#include "engine/base/Rect.h"

struct SDL_Renderer;
struct SDL_Texture;

// The window's connection to the graphics processor, for the classes that draw. The screen is the part of the
// window that shows the game, in pixels from its upper left.
struct Renderer {
    static SDL_Renderer& sdl();
    static int generation();                   // changes when all textures are lost
    static void setColor(const Color& color);  // for what SDL itself fills
    static Rect screen();
    static float pixelsPerUnit();
    static void present();
};
