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
// is first asked for; `prepare` has that done beside the game. Its whole size takes three quarters of the
// memory, so it is only made once something on it is drawn as large as that.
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
    // Its file wasn't read yet, or not for pictures that are drawn as large as that.
    bool isMissing(int halved = Halvings) const { return !file.empty() && !has(halved); }
    void prepare(int halved = 1);  // does nothing while enough others are being read: ask again
    bool takeOver();               // makes textures of what was read meanwhile, if anything was
    // Pictures that are drawn smaller come from a smaller copy, so that they don't flicker: halved once,
    // twice or as often as there are copies.
    SDL_Texture* texture(int halved = 0);
    SDL_Texture* silhouette();   // all its shapes in white, halved once: enough for what is laid over them
    bool isPainted(Vec2 pixel);  // rather than clear, about; from the upper left
    void write(int x, int y, const Pixels& part);
    void forget();         // the textures; they come back when they are needed again
    void forgetLargest();  // only that of its whole size, if there are smaller ones
    bool isWhole() const { return !isMissing(0); }
    bool isLoaded() const;
    bool isHeld() const { return isLoaded() || coming.valid(); }  // or on its way
    float megabytes() const;                                      // that it takes or would take
    int framesUnseen = 0;                                         // counted by whoever makes room
    int keptFrame = 0;  // the last one in which a camera that keeps its pictures showed it

private:
    bool has(int halved) const;
    void startAnew();
    void read();
    void load(int halved);
    void finishReading();
    void upload(Pixels all);

    std::string file;
    Pixels own;
    std::future<Pixels> coming;
    std::vector<bool> painted;  // of the smallest copy; stays when the textures go
    Use use = Written;
    int generation = -1;
    bool wantsWhole = true;            // a page with a file: once something was drawn in its whole size
    std::vector<SDL_Texture*> copies;  // the whole page first, or null, then the halved ones
    SDL_Texture* white = nullptr;
};
