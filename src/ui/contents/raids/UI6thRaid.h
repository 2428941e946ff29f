#pragma once

#include "ui/contents/raids/UIRaidBase.h"

enum class UIRaidBoss : int32_t { None, Boss01, Boss02, Boss03 };

/// Of the sixth raid: what stands by its boss, and how long until his next skill.
class UI6thRaid : public UIRaidBase {
public:
    void VisibleRaidUI(bool isVisible) override;
    void SetBoss(UIRaidBoss boss);
    void StartSkillCollTime(int32_t seconds); // until its next skill

    // What makes a boss stronger, by the kind of the monsters that do it
    void ResetBossBuffIcons(int32_t index);
    void UpdateBossBuffIcons(bool isAdd, int32_t index);
    // Those that stand, by their unique numbers
    void AddStone(int32_t index);
    void RemoveStone(int32_t index);
    void AddFlower(int32_t index);
    void RemoveFlower(int32_t index);
};
