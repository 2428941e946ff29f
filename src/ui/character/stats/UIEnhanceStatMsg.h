#pragma once

#include "engine/Engine.h"

#include <vector>

/// A value, and what it is after a change.
struct StatMsg {
    int32_t Stat = 0, ChangeStat = 0;
};

/// Tells one change of a list after the other. A demonstration: no screen has it, and the key L shows the present line
/// again.
class UIEnhanceStatMsg : public Component {
public:
    Ref<Grid> grid;
    std::vector<StatMsg> ListStr{{2000, 200}, {3000, 300}, {4000, 400}, {5000, 500}};
    int32_t index = 0; // shown last

    void GridRePosition();

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Frame() override;
    void Hidden() override;

    void CoSetStatList();
    void EnhanceCreate();
    void ShowLine(const Vec3& from, const Vec3& to, bool slides);
};
