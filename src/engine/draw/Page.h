#pragma once

#include <cstdint>
#include <future>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Vec2.h"

struct SDL_Texture;

// Pixels as 0xAABBGGRR. Their colours are multiplied with their alpha: only then do pictures shrink without
// dark or bright seams, and light, glass and plain pictures can go to the graphics processor together.
struct Pixels {
    Pixels() = default;
    Pixels(int w, int h) : width(w), height(h), colors(std::size_t(w) * std::size_t(h)) {}
    int width = 0, height = 0;
    std::vector<std::uint32_t> colors;
    std::vector<Pixels> smaller;  // the same at a half, a quarter and an eighth of its size, once made

    void shrink();  // makes them
};
Pixels readPixels(const std::string& file);  // Error if it is no picture
Pixels decodePixels(const std::string& bytes);

// A texture: packed pictures, letters, or what a camera draws. A page with a file reads it when its texture
// is first asked for; `prepare` has that done beside the game.
class Page {
public:
    explicit Page(std::string readFrom, Vec2 itsSize);
    explicit Page(Pixels from);
    enum Use { DrawnInto, Written };  // by a camera; piece by piece
    Page(Vec2 itsSize, Use itsUse);
    Page(const Page&) = delete;
    ~Page();

    const Vec2 size;
    static constexpr int Halvings = 3;  // still smaller, neighbours on a page would run into each other
    bool isMissing() const { return !file.empty() && !isLoaded(); }  // its file wasn't read yet
    void prepare();   // does nothing while enough others are being read: ask again
    bool takeOver();  // makes a texture of what was read meanwhile, if anything was
    // Pictures that are drawn smaller come from a smaller copy, so that they don't flicker: halved once,
    // twice or as often as there are copies.
    SDL_Texture* texture(int halved = 0);
    SDL_Texture* silhouette();   // all its shapes in white, halved once: enough for what is laid over them
    bool isPainted(Vec2 pixel);  // rather than clear, about; from the upper left
    void write(int x, int y, const Pixels& part);
    void forget();  // the texture; it comes back when it is needed again
    bool isLoaded() const;
    bool isHeld() const { return isLoaded() || coming.valid(); }  // or on its way
    float megabytes() const;                                      // with its copies
    int framesUnseen = 0;                                         // counted by whoever makes room
    int keptFrame = 0;  // the last one in which a camera that keeps its pictures showed it

private:
    void read();
    void load();
    void upload(Pixels all);

    std::string file;
    Pixels own;
    std::future<Pixels> coming;
    std::vector<bool> painted;  // of the smallest copy; stays when the textures go
    Use use = Written;
    int generation = -1;
    std::vector<SDL_Texture*> copies;  // the whole page first, then the halved ones
    SDL_Texture* white = nullptr;
};
