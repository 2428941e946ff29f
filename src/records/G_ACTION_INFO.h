#pragma once

#include "engine/base/Maths.h"
#include "records/Wire.h"

#include <algorithm>
#include <cmath>

/// What an object of the zone does at the moment.
struct G_ACTION_INFO : WireRecord<G_ACTION_INFO> {
    int32_t mIndex = 0; // action number
    float mFront = 0;
    engine::Array<float> mCoord_1; // where it is
    engine::Array<float> mCoord_2; // where it goes or aims
    float mSpeed = 0;
    int32_t mSkillIndex = 0;
    int32_t mTargetObjectSort = 0; // 1 player, 2 NPC, 3 monster
    int32_t mTargetObjectServerIndex = 0;
    int32_t mTargetObjectUniqueNumber = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mIndex...);
        visit(self.mFront...);
        visit(self.mCoord_1..., Size(3));
        visit(self.mCoord_2..., Size(3));
        visit(self.mSpeed...);
        visit(self.mSkillIndex...);
        visit(self.mTargetObjectSort...);
        visit(self.mTargetObjectServerIndex...);
        visit(self.mTargetObjectUniqueNumber...);
    }

    engine::Vec3 Place() const { return {mCoord_1[0], mCoord_1[1], mCoord_1[2]}; }
    void SetPlace(const engine::Vec3& place) {
        for (int i = 0; i < 3; ++i)
            mCoord_1[i] = place[i];
    }

    void Initialize() {
        WireRecord::Initialize();
        mIndex = 0;
    }
    /// What is no number, or lies beyond every world, becomes 0: it would spoil all that is reckoned from it, the
    /// camera's place for good.
    void Received() {
        constexpr float beyond = 1e6f;
        const auto check = [](float& number) { number = std::abs(number) < beyond ? number : 0; };
        check(mFront);
        check(mSpeed);
        std::ranges::for_each(mCoord_1, check);
        std::ranges::for_each(mCoord_2, check);
    }
};
