#pragma once

#include "engine/Engine.h"

class UIEventSlot;

/// Tells of events that give the current character more experience and items here.
class UIItemExpEvent : public Component {
public:
    void SetEvent();

    static void Describe(Description& d);

private:
    static bool SetEventSlot(bool isItemRateSlot, const Ref<UIEventSlot>& uIEventSlot, int32_t text);
    void SetBackground(int32_t eventCount);

    Ref<UIEventSlot> expSlot, itemSlot;
    Ref<Grid> grid;
    Ref<SceneObject> background;
    Ref<Sprite> bg, frameTop, frameBot; // as wide as the slots need
};
