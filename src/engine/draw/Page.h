#pragma once

#include <cstdint>
#include <future>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Vec2.h"

struct SDL_Texture;

// A picture in memory, with pixels as 0xAABBGGRR and premultiplied alpha. So pictures shrink without dark or
// bright seams, and normal and additive blending can share a draw call.
struct Pixels {
    Pixels() = default;
    Pixels(int w, int h) : width(w), height(h), colors(std::size_t(w) * std::size_t(h)) {}
    int width = 0, height = 0;
    std::vector<std::uint32_t> colors;
    std::vector<Pixels> smaller;  // at a half, a quarter and an eighth of the size, after `shrink`

    void shrink();  // makes `smaller`
};
Pixels readPixels(const std::string& file);  // Error if it is no picture
Pixels decodePixels(const std::string& bytes);

// A texture: packed pictures, letters, or what a camera draws. A page with a file reads it when its texture
// is first needed, or earlier in another thread (`prepare`). The texture of full size takes three quarters
// of the memory, so it is only made when something is drawn that large; smaller copies do for the rest.
class Page {
public:
    explicit Page(std::string readFrom, Vec2 itsSize);
    explicit Page(Pixels from);
    enum Use { DrawnInto, Written };  // by a camera; by `write`
    Page(Vec2 itsSize, Use itsUse);
    Page(const Page&) = delete;
    ~Page();

    const Vec2 size;
    static constexpr int Halvings = 3;  // more, and neighbours on a page would run into each other
    // Whether the file must be read before `texture(halved)` can be drawn.
    bool isMissing(int halved = Halvings) const { return !file.empty() && !has(halved); }
    // Starts reading the file in another thread, unless enough others are being read: then call it again.
    void prepare(int halved = 1);
    bool takeOver();  // makes textures of what `prepare` has read; false if nothing is ready
    // The texture, its size halved `halved` times, for pictures that are drawn smaller: they would flicker
    // otherwise. If the file wasn't read yet, this waits for it.
    SDL_Texture* texture(int halved = 0);
    SDL_Texture* silhouette();   // a white copy with the same alpha, halved once, for Drawing::cover
    bool isPainted(Vec2 pixel);  // whether it is mostly opaque around there, counted from the upper left
    void write(int x, int y, const Pixels& part);
    void forget();         // frees the textures, until they are needed again
    void forgetLargest();  // frees the one of full size or, if that is gone, the others
    bool isWhole() const { return !isMissing(0); }
    bool isLoaded() const;
    bool isHeld() const { return isLoaded() || coming.valid(); }  // loaded or being read
    float megabytes() const;  // the memory that it takes, or would take if it were loaded
    int framesUnseen = 0;     // counted by Pictures::readAhead
    int keptFrame = 0;        // the last frame in which a camera with keepsPictures showed it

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
    std::vector<bool> painted;  // for isPainted, from the smallest copy; stays when the textures go
    Use use = Written;
    int generation = -1;
    bool wantsWhole = true;            // whether it needs the full size; false only for pages with a file
    std::vector<SDL_Texture*> copies;  // the whole page first, or null, then the halved ones
    SDL_Texture* white = nullptr;
};
