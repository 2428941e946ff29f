/*
 * Counts the stones and flowers that stand by the boss of the sixth raid. The Add and Remove
 * methods keep a list for each kind, and from its size they refresh the counter and, through
 * ShowBuff, the boss's buff icon. Both kinds share one counter and label, so the latest change is
 * what is seen there. The lists also grow while there is no icon yet; once UpdateBossBuffIcons
 * makes it, it catches up.
 */
#include "ui/contents/raids/UI6thRaid.h"

#include "data/PlacesAndPeople.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Tween.h"
#include "rules/Colours.h"
#include "ui/contents/raids/UIRaid.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIBuffSlot.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRaid, Component);
DESCRIBE(UI6thRaid, UIRaidBase, m_objSkillCoolTime01, m_objSkillCoolTime02, m_gageTween, m_wickTween, m_spriteIcon,
         m_labelCooltime02, BuffIconObject, uiGridBuff);

namespace {

constexpr int32_t FullOfFlowers = 10;

void Enlist(std::vector<int32_t>& standing, int32_t index) {
    // An index counts once however often it is reported: adding 7 twice gives one entry, and one
    // removal is enough.
    if (std::ranges::count(standing, index) == 0)
        standing.push_back(index);
}

} // namespace

void UI6thRaid::VisibleRaidUI(bool isVisible) {
    Object().SetActive(isVisible);
}

void UI6thRaid::SetBoss(UIRaidBoss boss) {
    m_eBoss = boss;
    SET_ACTIVE_GAMEOBJECT(false, m_objSkillCoolTime01);
    SET_ACTIVE_GAMEOBJECT(false, m_objSkillCoolTime02);
    // A count of zero keeps the counter hidden but prepares its label, as 0 for stones and 0/10
    // for flowers.
    if (boss == UIRaidBoss::Boss02)
        SetStoneCount(0);
    else if (boss == UIRaidBoss::Boss03)
        SetFlowerCount(0, FullOfFlowers);
}

void UI6thRaid::StartSkillCollTime(int32_t nSkillCoolTimeSec) {
    for (const Ref<Tween>& tween : {m_gageTween, m_wickTween})
        if (tween) {
            // Gauge and wick get the same duration and restart together, so they stay in step.
            // Either may be missing.
            tween->duration = float(nSkillCoolTimeSec);
            tween->Reset();
            tween->SetEnabled(true);
        }
}

// Stones and flowers

void UI6thRaid::SetStoneCount(int32_t nNum1) {
    SET_ACTIVE_GAMEOBJECT(nNum1 != 0, m_objSkillCoolTime02);
    SET_LABEL(m_labelCooltime02, std::to_string(nNum1));
}

void UI6thRaid::SetFlowerCount(int32_t nNum1, int32_t nNum2) {
    SET_ACTIVE_GAMEOBJECT(nNum1 != 0, m_objSkillCoolTime02);
    // The text turns red when the count reaches the limit: 9/10 is white, 10/10 red.
    SET_LABEL(m_labelCooltime02, Format("{0}/{1}", nNum1, nNum2), nNum1 == nNum2 ? Colours::Red : Colours::White);
}

void UI6thRaid::AddStone(int32_t index) {
    SET_SPRITE(m_spriteIcon, "UI_IMG_6RAID_STONE");
    Enlist(m_listStoneIndex, index);
    SetStoneCount(int32_t(m_listStoneIndex.size()));
    ShowBuff(MonsterKind::Stone);
}

void UI6thRaid::RemoveStone(int32_t index) {
    // Erasing an index that is not listed changes nothing, so a repeated removal cannot push the
    // count below the truth.
    std::erase(m_listStoneIndex, index);
    SetStoneCount(int32_t(m_listStoneIndex.size()));
    ShowBuff(MonsterKind::Stone);
}

void UI6thRaid::AddFlower(int32_t index) {
    SET_SPRITE(m_spriteIcon, "UI_IMG_6RAID_ROSEICON");
    Enlist(m_listFlowerIndex, index);
    SetFlowerCount(int32_t(m_listFlowerIndex.size()), FullOfFlowers);
    ShowBuff(MonsterKind::Flower);
}

void UI6thRaid::RemoveFlower(int32_t index) {
    std::erase(m_listFlowerIndex, index);
    SetFlowerCount(int32_t(m_listFlowerIndex.size()), FullOfFlowers);
    ShowBuff(MonsterKind::Flower);
}

// What they make stronger

void UI6thRaid::UpdateBossBuffIcons(bool isAdd, int32_t index) {
    // The reference points into the map, so the assignment below stores the slot there. An
    // existing slot is kept, and a second call with isAdd makes no second icon.
    Ref<UIBuffSlot>& slot = dicBuffSlot[index];
    if (isAdd && !slot && BuffIconObject && uiGridBuff) {
        slot = Copy(*BuffIconObject, uiGridBuff->Object()).Get<UIBuffSlot>();
        if (slot)
            slot->Set(index);
    }
    ShowBuff(index);
}

/// The boss has come, perhaps after those that help him.
void UI6thRaid::ResetBossBuffIcons(int32_t index) {
    ShowBuff(index);
}

void UI6thRaid::ShowBuff(int32_t index) {
    const Ref<UIBuffSlot> slot = dicBuffSlot[index];
    if (!slot)
        return;
    // Any index other than Stone is counted from the flowers.
    const auto standing = int32_t((index == MonsterKind::Stone ? m_listStoneIndex : m_listFlowerIndex).size());
    // The count is moved in steps, up or down: from 1 to 3 takes two calls with true. The loop
    // ends only if UpdateCount brings mCount to the number that stands.
    while (slot->mCount != standing)
        slot->UpdateCount(slot->mCount < standing);
    // The grid needs no test, since a slot is made only where there is one.
    uiGridBuff->Layout();
}
