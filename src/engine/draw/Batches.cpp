#include "engine/draw/Batches.h"

#include <SDL.h>

#include <algorithm>

#include "engine/draw/Renderer.h"

static_assert(sizeof(SDL_Color) == 4 && sizeof(SDL_Vertex) == 20);

static constexpr int square = 32;  // the view is divided into squares of so many pixels a side

void Batches::begin(Rect pixels) {
    view = pixels;
    columns = int(view.size.x) / square + 1;
    rows = int(view.size.y) / square + 1;
    latest.assign(std::size_t(columns * rows), 0);
}

void Batches::Batch::addFan(int first) {
    for (int i = first + 2; i < int(vertices.size()); ++i) indices.insert(indices.end(), {first, i - 1, i});
}

Batches::Batch& Batches::find(SDL_Texture* texture, bool solid, Rect around) {
    auto place = [](float at, float from, int count) {
        return std::clamp(int(at - from) / square, 0, count - 1);
    };
    Vec2 end = around.max();
    int left = place(around.min.x, view.min.x, columns), right = place(end.x, view.min.x, columns);
    int top = place(around.min.y, view.min.y, rows), bottom = place(end.y, view.min.y, rows);
    int earliest = 0;
    for (int y = top; y <= bottom; ++y)
        for (int x = left; x <= right; ++x)
            earliest = std::max(earliest, latest[std::size_t(y * columns + x)]);
    int found = earliest;
    auto fits = [&](const Batch& batch) { return batch.texture == texture && batch.solid == solid; };
    while (found < used && !fits(batches[std::size_t(found)])) ++found;
    if (found == used) {
        ++used;
        if (int(batches.size()) < used) batches.emplace_back();
        batches[std::size_t(found)].texture = texture;
        batches[std::size_t(found)].solid = solid;
    }
    for (int y = top; y <= bottom; ++y)
        for (int x = left; x <= right; ++x) latest[std::size_t(y * columns + x)] = found;
    return batches[std::size_t(found)];
}

void Batches::paint() {
    for (int i = 0; i < used; ++i) {
        Batch& batch = batches[std::size_t(i)];
        const Vertex& first = batch.vertices[0];
        SDL_BlendMode usual;
        SDL_GetTextureBlendMode(batch.texture, &usual);
        if (batch.solid) SDL_SetTextureBlendMode(batch.texture, SDL_BLENDMODE_NONE);
        SDL_RenderGeometryRaw(&Renderer::sdl(), batch.texture, &first.at.x, sizeof(Vertex),
                              reinterpret_cast<const SDL_Color*>(&first.color), sizeof(Vertex),
                              &first.onPage.x, sizeof(Vertex), int(batch.vertices.size()),
                              batch.indices.data(), int(batch.indices.size()), sizeof(int));
        SDL_SetTextureBlendMode(batch.texture, usual);
        batch.vertices.clear();
        batch.indices.clear();
    }
    used = 0;
}
