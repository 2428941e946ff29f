/*
 * Runs the common skill buttons, the scroll home and the summoning items. reset reads the learned
 * skills into commonSkillIndex, whose places match the buttons, and Use hands the stored skill to
 * InputManager. The scroll and summoning buttons bypass that list: they look for an item in the
 * inventory and send its slot over the network. The blocks over the buttons depend on riding and
 * on the zone's jump rule, but are worked out only when ResetCommonSkillBlocks runs, not in each
 * frame.
 */
#include "ui/hud/UICommonSkill.h"

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "rules/InventorySearch.h"
#include "rules/RidingAnimals.h"
#include "rules/Skills.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIPartySkillManager.h"
#include "world/InGameManager.h"
#include "world/input/InputManager.h"

using namespace UtilitySetting;

DESCRIBE(UICommonSkill, Component, CommonSkills, CommonSkillBlocks, partySkillManager, SpLJumpCoolTime,
         OnClick_COMMONSKILL_0, OnClick_COMMONSKILL_1, OnClick_COMMONSKILL_2, OnClick_COMMONSKILL_3,
         OnClick_COMMONSKILL_SUMMON);

namespace {

constexpr int32_t Jump = 2; // its button

/// The first slot that holds one of them, the first item before all others; -1 for none.
int32_t SlotOfFirst(std::initializer_list<int32_t> items) {
    // The order of the list is the preference: for 1050, 1030 and 1041 with only the last two
    // held, the slot of 1030 is returned.
    const auto held = std::ranges::find_if(items, [](int32_t item) { return Get_InventoryInfoSlotIndex(item) != -1; });
    return held == items.end() ? -1 : Get_InventoryInfoSlotIndex(*held);
}

bool IsForeign(int32_t zone) {
    const int32_t tribe = TribeByZoneNumber(zone);
    // Tribe values 0 and 5 never count as foreign, nor does a paid dungeon, whatever its zone.
    return tribe != 0 && tribe != 5 && tribe != HomeTribe(GET_CURRENT_AVATAR()) && !Global().Check_Paid_Dungeon();
}

/// Whether somebody stands where others fight for the town, and may not slip away from there.
bool IsHeldInTown(int32_t zone) {
    constexpr int32_t NoRallyInTowns = 312;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // All the conditions must hold; without an own player the answer is no, and the scroll is not
    // refused on this ground.
    return SpecialZone::IsTown(zone) && Contents().GET_CONTENTS_ACTIVE_DATA(NoRallyInTowns) && own &&
           Global().CHECK_SAFE_REGION(own->GetCoord1().x, own->GetCoord1().z);
}

/// Why the place lets nobody go home by scroll; 0 when it does.
int32_t WhyNotHome() {
    const S01_GLOBAL_OBJECT& global = Global();
    const G_WORLD_INFO& world = global.mG_WORLD_INFO;
    const int32_t zone = global.mZONE_NUMBER;
    if (Check_SiegeZone())
        return 10707_text;
    if (global.CheckTribeWarZone())
        return 12003_text;
    if (IsForeign(zone))
        return 10708_text;
    if (global.Check_MinLv113_Field_Zone() && world.mMonsterStoneWarState == 1)
        return 10709_text;
    // Both ranges include their ends: zone 12 is covered and zone 13 is not. The refusal lasts
    // only while the state is 2.
    if (((zone >= 4 && zone <= 12) || (zone >= 101 && zone <= 103)) && world.mTribeStoneWarState == 2)
        return 10710_text;
    return IsHeldInTown(zone) ? 10714_text : 0;
}

bool IsJumpForbidden() {
    return !Global().mZONE_DATA.mActiveJamp;
}

} // namespace

void UICommonSkill::Started() {
    BroadCastMessenger::AddListener(BCMsgID::UI_ONOFF_LJUMPCOOLTIME, this, &UICommonSkill::OnOffLJumpCoolTime);
}

void UICommonSkill::Destroyed() {
    BroadCastMessenger::RemoveListeners(this);
}

void UICommonSkill::reset() {
    // Must come before setCommonSkills, which writes into this list by index. The -1 marks a
    // button without a skill and clears whatever was stored before.
    commonSkillIndex.assign(CommonSkills.Length(), -1);
    setCommonSkills();
    Reset();
    ResetCommonSkillBlocks();
}

void UICommonSkill::Reset() {
    if (partySkillManager)
        partySkillManager->Initialize();
}

void UICommonSkill::Init() {
    // Picks up a cooldown that is already running, which would otherwise stay unseen until the
    // next message.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        OnOffLJumpCoolTime(play->isCoolTimeLJump, play->LJumpCoolTime);
    ResetCommonSkillBlocks();
}

void UICommonSkill::setCommonSkills() {
    constexpr int32_t Common = 1;
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    for (int32_t row = 0; row < std::min(learned.Length(0), CommonSkills.Length()); ++row) {
        const int32_t skill = learned(row, 0);
        // Row and button share a number: a common skill in row 2 goes to button 2, and a skipped
        // row leaves its button as it was.
        if (skill <= 0 || Data().GET_TYPE_INFO_1_WITH_SKILL_DATA(skill) != Common)
            continue;
        commonSkillIndex[row] = skill;
        SET_SPRITE(CommonSkills[row], SkillIcon(skill));
    }
}

void UICommonSkill::ResetCommonSkillBlocks() {
    for (int32_t button = 0; button < CommonSkillBlocks.Length(); ++button)
        SET_ACTIVE_GAMEOBJECT(IsRidingAnimal() || (button == Jump && IsJumpForbidden()), CommonSkillBlocks[button]);
}

void UICommonSkill::OnOffLJumpCoolTime(bool isCooltime, float cooltime) {
    // The sprite needs a share, not a time: half of LJUMP_COOLTIME gives 0.5. It is set before the
    // sprite is shown, so no old fill appears.
    Refresh_JumpCoolTime(cooltime / LJUMP_COOLTIME);
    SET_ACTIVE_GAMEOBJECT(isCooltime, SpLJumpCoolTime);
}

void UICommonSkill::Refresh_JumpCoolTime(float fillAmount) {
    if (SpLJumpCoolTime)
        SpLJumpCoolTime->SetFillAmount(fillAmount);
}

void UICommonSkill::Use(size_t button) {
    if (button == Jump && IsJumpForbidden())
        return Global().SHOW_MESSAGE_2(10714, Colours::White);
    if (const Ref<InputManager> commands = InputManager::Instance(); commands && button < commonSkillIndex.size())
        commands->ACT_SKILL(commonSkillIndex[button]);
}

void UICommonSkill::OnClick_COMMONSKILL_3() {
    if (const int32_t text = WhyNotHome())
        return Global().SHOW_MESSAGE_2(text, Colours::White);
    // The place is checked before the item, so a player without a scroll in a forbidden zone reads
    // about the zone.
    const int32_t slot = SlotOfFirst({1050, 1030, 1041});
    if (slot == -1)
        return Global().SHOW_MESSAGE_2(10711, Colours::Red);
    if (IsHeldInPlace())
        return Global().SHOW_MESSAGE_2(10712, Colours::Red);
    Network().T_USE_INVENTORY_ITEM(slot, -1, -1);
}

void UICommonSkill::OnClick_COMMONSKILL_SUMMON() {
    if (!SummonMonsterAvailable(0))
        return Global().SHOW_MESSAGE_2(12238, Colours::White);
    // With none of these items held, the tap ends without a message.
    if (const int32_t slot = SlotOfFirst({1801, 1802, 1803, 1804, 1805, 1808}); slot != -1)
        Network().T_USE_INVENTORY_ITEM(slot, -1, -1);
}
