#pragma once

#include <filesystem>
#include <map>

#include "AnimationSets.h"
#include "Painting.h"
#include "PaintingStore.h"
#include "Recipe.h"

// Makes pictures from their recipes. It only reads what it was given, so that several can work side by side.
class Painter {
public:
    Painter(std::filesystem::path drawings, std::filesystem::path icons,
            const std::map<std::string, Recipe>& recipes, const std::map<std::string, std::string>& palette,
            const AnimationSets& figures, PaintingStore& store);

    Painting paint(const Recipe& recipe) const;

private:
    std::string ingredients(const Recipe& recipe) const;  // equal when a picture would come out the same
    Painting paintNew(const Recipe& recipe) const;
    struct Drawing;
    struct Size {
        double width, height;
    };
    std::filesystem::path iconFile(const Recipe& recipe, const Layer& layer) const;
    std::string drawingText(const Recipe& recipe, const Layer& layer) const;
    const Recipe& other(const Recipe& recipe, const std::string& name) const;
    Bitmap sourceBitmap(const Recipe& recipe, const Layer& layer) const;
    void draw(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawStanding(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawBitmap(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawFigure(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    void drawPart(cairo_t* canvas, const Recipe& recipe, const Pose::Part& part) const;
    void drawDrawing(cairo_t* canvas, const Recipe& recipe, const Layer& layer) const;
    Drawing readDrawing(const Recipe& recipe, const Layer& layer) const;
    Size ownSize(const Recipe& recipe, const Layer& layer) const;
    Size canvasSize(const Recipe& recipe, double unknown) const;
    Bitmap drawAll(const Recipe& recipe, Size size, double density) const;
    static Size fitted(const Layer& layer, double width, double height);
    double usefulDensity(const Recipe& recipe) const;

    std::filesystem::path drawings_, icons_;
    const std::map<std::string, Recipe>& recipes_;
    const std::map<std::string, std::string>& palette_;
    const AnimationSets& figures_;
    PaintingStore& store_;
};
