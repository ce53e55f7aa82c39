#include <cmath>

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Mesh.h"

// A picture that waves like a flag: its mesh is made anew for each frame.
class CreateMeshTest1 : public Component {
public:
    void OnUpdate() override {
        constexpr int COLUMNS = 12;
        constexpr float SIZE = 400, WAVE = 30;
        auto mesh = object.get<Mesh>();
        mesh->corners.clear();
        mesh->triangles.clear();
        for (int i = 0; i <= COLUMNS; ++i) {
            float across = float(i) / COLUMNS;
            float lift = WAVE * across * std::sin(across * 6 - float(frame.time) * 4);
            for (float up : {0.f, 1.f})
                mesh->corners.add({{(across - 0.5f) * SIZE, (up - 0.5f) * SIZE + lift}, {across, up}});
            if (!i) continue;
            for (int corner : {-2, -1, 1, -2, 1, 0}) mesh->triangles.add(2 * i + corner);
        }
    }
};
COMPONENT(CreateMeshTest1, Component)
