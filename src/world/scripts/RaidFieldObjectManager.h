#pragma once

#include "engine/Engine.h"
#include "engine/base/Fixed.h"

/// Runs the raid of a field: its bosses appear in six areas.
class RaidFieldObjectManager : public Component {
public:
    /// Of zone 22, by area.
    static constexpr engine::Fixed<Vec3, 6> m_arrMonsterPosition22{{{-9.09f, 0, 672.7f},
                                                                    {290.5f, 0, 765.9f},
                                                                    {138, 0, 392},
                                                                    {8.09f, 0, 414.24f},
                                                                    {292.96f, 0, 528.5f},
                                                                    {138, 0, 789}}};
};
