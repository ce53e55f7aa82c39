#pragma once

#include <map>

#include "AnimationSets.h"
#include "Painting.h"
#include "PaintingStore.h"
#include "Recipe.h"
#include "Sources.h"

// Paints pictures from their recipes. Several threads may call paint() at once.
class Painter {
public:
    Painter(const Sources& sources, const std::map<std::string, Recipe>& recipes,
            const AnimationSets& figures, PaintingStore& store);
    Painting paint(const Recipe& recipe) const;

private:
    struct Size {
        double width, height;
    };
    std::string cacheKey(const Recipe& recipe) const;  // recipes with equal keys give the same picture
    Painting paintNew(const Recipe& recipe) const;
    Bitmap drawAll(const Recipe& recipe, Size size, double density) const;
    void draw(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawBitmap(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawStanding(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawFigure(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawPart(cairo_t* canvas, const Recipe& recipe, const Pose::Part& part) const;
    void drawDrawing(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;

    const Recipe& other(const Recipe& recipe, const std::string& name) const;
    Bitmap sharpPicture(const Recipe& recipe, const Layer& layer) const;
    Bitmap sourceBitmap(const Recipe& recipe, const Layer& layer) const;
    // `unknown` is the length of sides that follow neither from the recipe nor from its layer.
    Size canvasSize(const Recipe& recipe, double unknown) const;
    Size ownSize(const Recipe& recipe, const Layer& layer) const;
    static Size fitted(const Layer& layer, double width, double height);
    double usefulDensity(const Recipe& recipe) const;

    const Sources& sources_;
    const std::map<std::string, Recipe>& recipes_;
    const AnimationSets& figures_;
    PaintingStore& store_;
};
