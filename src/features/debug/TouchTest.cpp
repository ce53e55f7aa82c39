#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Text.h"
#include "features/debug/TouchManager.h"

// One finger moves the camera, two zoom. Texts show what the fingers do.
class TouchTest : public Component {
public:
    Handle<Camera> camera;
    List<Handle<Text>> fingers;  // one for each of TouchManager's first slots
    float maxCameraSize = 1500;

    void OnUpdate() override {
        auto touches = TouchManager::Instance();
        List<int> held = touches->GetFingerIdArray();
        if (held.size() > 1)
            Zoom(touches->GetTouchFromFingerID(held[0]), touches->GetTouchFromFingerID(held[1]));
        else if (held.size())
            camera->object.position = camera->object.position -
                                      touches->GetTouchFromFingerID(held[0]).deltaPosition * UnitsPerPixel();
        for (int i = 0; i < fingers.size(); ++i) Describe(touches->GetTouch(i), *fingers[i]);
    }

private:
    using Touch = TouchManager::Touch;
    float UnitsPerPixel() const { return 2 * camera->halfHeight / screenSize().y; }

    void Zoom(const Touch& a, const Touch& b) {
        constexpr float MIN_CAMERA_SIZE = 350, USUAL_HEIGHT = 1280;
        Vec2 apart = a.position - b.position, before = apart - (a.deltaPosition - b.deltaPosition);
        float wider = (apart.length() - before.length()) * USUAL_HEIGHT / screenSize().y;
        camera->halfHeight = std::clamp(camera->halfHeight - wider, MIN_CAMERA_SIZE, maxCameraSize);
    }

    static void Describe(const Touch& touch, Text& text) {
        constexpr const char* PHASES[] = {"Began", "Moved", "Stationary", "Ended", "None"};
        auto written = [](Vec2 at) { return std::to_string(int(at.x)) + ", " + std::to_string(int(at.y)); };
        text.text = std::string("State:") + PHASES[int(touch.phase)] + "\nPos:" + written(touch.position) +
                    "\nDelta:" + written(touch.deltaPosition);
    }
};
COMPONENT(TouchTest, Component)
FIELDS(TouchTest, camera, fingers, maxCameraSize)
