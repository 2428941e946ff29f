#pragma once

#include "engine/Engine.h"

/// The tabs of the trainer's page. The first child of each marks the chosen one, the second is its face.
class UISoulAnimalTapMenu : public Component {
public:
    Array<Ref<SceneObject>> tabs;
    int32_t defaultOpenTabIndex = 0, activateMenuTabCnt = 1; // the one that opens; how many there are

    void initialize();
    void reset(); // to the first and only one

    static void Describe(Description& d);
};
