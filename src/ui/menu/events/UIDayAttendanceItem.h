#pragma once

#include "engine/Engine.h"

#include <vector>

class GoldPackage;

/// A day in the calendar of a gold package.
class UIDayAttendanceItem : public Component {
public:
    enum State : int32_t {
        NONE = -1,
        AVAILABLE, // today, not taken yet
        CHECKED,
        FAILED,   // it has passed, and nothing was taken
        DISABLED, // it is still to come
    };
    /// How the days of a package stand today, and whether today's gold waits. That stays as it is when the package has
    /// no day today.
    static std::vector<State> StatesOf(const GoldPackage& package, bool& waits);

    Ref<Label> DayLabel, CountLabel;
    Ref<Sprite> StateSprite;
    Ref<SceneObject> TodayObj; // shines while today's gold waits
    State state = NONE;

    /// Day 0 has no texts. Marks of another size have names with an ending of their own.
    void UpdateUI(int32_t day, int32_t count, State itemState, const std::string& AddSpriteName);

    static void Describe(Description& d);
};
