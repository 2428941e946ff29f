#pragma once

#include "ui/contents/raids/UIRaidBase.h"
#include "ui/contents/raids/UIRaidBoss.h"

#include <map>
#include <vector>

class UIBuffSlot;

/// Of the sixth raid: what stands by its boss, and how long until his next skill.
class UI6thRaid : public UIRaidBase {
public:
    Ref<SceneObject> m_objSkillCoolTime01, m_objSkillCoolTime02; // the second one shows while something is counted
    Ref<Tween> m_gageTween, m_wickTween;
    Ref<Sprite> m_spriteIcon; // of what is counted
    Ref<Label> m_labelCooltime02;
    Ref<SceneObject> BuffIconObject; // the pattern of a buff's icon
    Ref<Grid> uiGridBuff;

    void VisibleRaidUI(bool isVisible) override;
    void SetBoss(UIRaidBoss boss);
    void StartSkillCollTime(int32_t nSkillCoolTimeSec);

    // What makes a boss stronger, by the kind of the monsters that do it: it counts as many as stand.
    void ResetBossBuffIcons(int32_t index);
    void UpdateBossBuffIcons(bool isAdd, int32_t index);
    // Those that stand, by their unique numbers
    void AddStone(int32_t index);
    void RemoveStone(int32_t index);
    void AddFlower(int32_t index);
    void RemoveFlower(int32_t index);

    static void Describe(Description& d);

private:
    void SetStoneCount(int32_t nNum1);
    void SetFlowerCount(int32_t nNum1, int32_t nNum2);
    void ShowBuff(int32_t index);

    UIRaidBoss m_eBoss = UIRaidBoss::None;
    std::vector<int32_t> m_listFlowerIndex, m_listStoneIndex;
    std::map<int32_t, Ref<UIBuffSlot>> dicBuffSlot;
};
