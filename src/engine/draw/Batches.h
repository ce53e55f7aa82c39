#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Rect.h"

struct SDL_Texture;

// Collects triangles into as few draw calls as their order allows: a shape joins an earlier call with its
// texture, unless something drawn later lies in the same place.
class Batches {
public:
    struct Vertex {
        Vec2 at;
        std::uint32_t color;
        Vec2 onPage;
    };
    struct Batch {
        SDL_Texture* texture = nullptr;
        bool solid = false;  // painted without blending
        std::vector<Vertex> vertices;
        std::vector<int> indices;

        void addFan(int first);  // of all vertices from `first` on
    };

    void begin(Rect view);
    Batch& find(SDL_Texture* texture, bool solid, Rect around);  // for a shape within `around`
    void paint();

private:
    std::vector<Batch> batches;  // the first `used` of them; the others keep their memory
    int used = 0;
    Rect view;
    std::vector<int> latest;  // for each square of the view: which batch drew there last
    int columns = 0, rows = 0;
};
