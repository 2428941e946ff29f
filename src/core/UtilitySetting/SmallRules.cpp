/*
 * Holds small, separate rules about time texts, guild marks, costumes, walking layers, music and
 * pet experience. They draw on the current avatar, the shared global state and the item and
 * contents tables, and keep no state of their own. The guild mark check also tells the player why
 * the answer is no, and SetBGM acts on the music. Both kinds of avatar record go through one hat
 * template, which ends in the check by costume index.
 */
#include "core/UtilitySetting.h"

#include "core/AVATAR_EXTENSIONS.h"
#include "core/ITEM_EXTENSIONS.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "net/records/G_AVATAR_INFO.h"
#include "net/records/G_GUILD_INFO.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "net/records/G_WORLD_INFO.h"
#include "ui/framework/UIController.h"

#include <algorithm>

using namespace engine;

namespace {

// The flag skips both tests, not just the one for the castle costume. Without it, a costume that
// is not shown, or a castle costume in view, leaves the hat on.
template <class Avatar> bool CostumeHidesHat(const Avatar& avatar, bool skipCastleCheck) {
    if (!skipCastleCheck &&
        (!AVATAR_EXTENSIONS::CheckShowCostume(avatar) || AVATAR_EXTENSIONS::CheckViewCastleCostume(avatar)))
        return false;
    return UtilitySetting::Check_MustRemoveHatCostume(avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex);
}

bool IsRaidOf(int32_t tribe, const G_WORLD_INFO& world) {
    const Array<int32_t>& states = world.mDungeonRaidState;
    // A tribe number outside the table counts as having no raid; this also keeps the pointer below
    // inside the array.
    if (tribe < 1 || tribe > states.Length(0))
        return false;
    const int perTribe = states.Length(1) * states.Length(2);
    // The states of one tribe lie side by side. With lengths of 2 and 3 behind the tribe, each has
    // 6 states, and those of tribe 2 begin at 6.
    const int32_t* first = states.begin() + (tribe - 1) * perTribe;
    return std::any_of(first, first + perTribe, [](int32_t state) { return state != 0; });
}

/// Whether the guilds' marks are needed to tell friend from foe.
bool IsWarOrRaid() {
    const G_WORLD_INFO& world = S01_GLOBAL_OBJECT::Instance().mG_WORLD_INFO;
    // The monster stone counts in state 1 alone, the others in any state but 0.
    return std::ranges::any_of(world.mTribeLevelBattleState, [](int32_t state) { return state != 0; }) ||
           world.mTribeOccupationBattleState != 0 || IsRaidOf(UtilitySetting::GetMyTribe(), world) ||
           world.mMonsterStoneWarState == 1 || world.mTribeStoneWarState != 0;
}

/// How long a guild keeps its mark. Servers for tests need no patience.
int32_t SecondsBetweenMarks() {
    // All three conditions must hold for the long wait of 30 days; if one fails, the wait is 60
    // seconds.
    const bool live =
        S00_APP_DEF::SOCIAL_LOGIN_CHECK() && S00_APP_DEF::ASSET_BUNDLE_MODE && S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK;
    return live ? 30 * 86400 : 60;
}

} // namespace

// Seconds are dropped: 3725 gives 1 hour and 2 minutes. Below one minute a text without numbers is
// used.
std::string UtilitySetting::Get_RemainTimeString(int32_t time) {
    return time > 59 ? VDStringTable::Get(10178, time / 3600, time % 3600 / 60) : VDStringTable::Get(10177);
}

// Hours run on past a day: 90061 becomes 25:01:01.
std::string UtilitySetting::Get_RemainTimeStringD2(int32_t time) {
    return Format("{0:D2}:{1:D2}:{2:D2}", time / 3600, time % 3600 / 60, time % 60);
}

std::string UtilitySetting::Get_RemainTimeStringDHMS(int32_t time) {
    // A time that has run out counts as 0. For 90061 the text receives 1, 25, 1 and 1.
    const int32_t left = std::max(time, 0);
    // The hours are all that are left, those of the days too: a text shows either.
    return VDStringTable::Get(12500, left / 86400, left / 3600, left % 3600 / 60, left % 60);
}

// The value counts tenths of a percent, so 125 becomes 12.5%.
std::string UtilitySetting::GetPercentStat(int32_t value) {
    return Format("{0:0.#}%", float(value) / 10);
}

int32_t UtilitySetting::GetCostType() {
    return 12093_text;
}

bool UtilitySetting::CHECK_CURRENT_IS_LEADER_AVATAR() {
    return GET_CURRENT_AVATAR().mLevelEventState == 1;
}

bool UtilitySetting::CanViewVegabond(int32_t tribe) {
    return tribe == S15_GAME_DEF::Vagabond && GET_CURRENT_AVATAR().mTribe[1] != 1;
}

int32_t UtilitySetting::GetMaxGuildStep() {
    const std::vector<int32_t>& scales = S03_DATA_OBJECT::Instance().GET_CONTENTS_DATA(11).mScales;
    // A missing or zero entry in the table means 7 steps. The test for an empty list must stand
    // before the read of its first entry.
    return scales.empty() || scales[0] == 0 ? 7 : scales[0];
}

bool UtilitySetting::Check_ServerIntegration_ContentUnavailable() {
    return std::ranges::count(S03_DATA_OBJECT::Instance().GET_CONTENTS_DATA(401).mScales,
                              S01_GLOBAL_OBJECT::Instance().SelectRealServerNumber) > 0;
}

// True means that the mark may be changed now. War and raid are tested first and refuse whatever
// the waiting time says.
bool UtilitySetting::IsNotChangeGuildIcon() {
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    if (IsWarOrRaid()) {
        global.SHOW_MESSAGE_2(12495, {1, 1, 1});
        return false;
    }
    // The wait is added to the time counted from the last change: with minus 10 days from
    // SetRemainTime and a wait of 30 days, 20 days are left.
    const TimeSpan left =
        SetRemainTime(global.mG_GUILD_INFO.mMarkChangeTime) + TimeSpan::Seconds(SecondsBetweenMarks());
    if (left <= TimeSpan())
        return true;
    // Without a screen controller the popup is left out, but the answer is still no.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup(VDStringTable::Get(12492),
                                          VDStringTable::Get(12496, left.Days(), left.Hours(), left.Minutes()), "",
                                          {screens.Get(), &UIController::ClearPopup});
    return false;
}

// The item must be a costume and also have this model number; the number alone is not enough.
bool UtilitySetting::Check_MustRemoveHatCostume(int32_t costumeIndex) {
    constexpr int32_t model = 201;
    return ITEM_EXTENSIONS::Check_IsCostume(costumeIndex) &&
           S03_DATA_OBJECT::Instance().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(costumeIndex) == model;
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

// Every costume that removes the hat also removes this decoration, and the five listed items do so
// besides.
bool UtilitySetting::Check_RemoveDeco1(int32_t costumeItemIndex) {
    constexpr int32_t others[] = {4101, 6191, 6202, 6203, 6204};
    return Check_MustRemoveHatCostume(costumeItemIndex) || std::ranges::count(others, costumeItemIndex) > 0;
}

// The layer depends on the avatar's tribe in zone 100 alone.
int32_t UtilitySetting::GetMoveOrJumpLayer() {
    if (S01_GLOBAL_OBJECT::Instance().mZONE_NUMBER != 100)
        return S15_GAME_DEF::LM_CHECK_MOVE;
    return S15_GAME_DEF::WallsOfTribe(AVATAR_EXTENSIONS::GetTribe_Look(GET_CURRENT_AVATAR()));
}

void UtilitySetting::SetBGM(bool isActive) {
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    if (!isActive)
        return global.STOP_BGM_SOUND();
    // A zone without a music number of its own, that is 0, plays number 50.
    const int32_t music = global.mZONE_DATA.mBGMIndex;
    global.PLAY_BGM_SOUND(music == 0 ? 50 : music, true);
}

float UtilitySetting::GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience) {
    const int32_t full = S03_DATA_OBJECT::Instance().GetMaxPetExperience(tItemIndex);
    // Also keeps an item without a maximum away from the division below.
    if (tPetExperience <= 0 || full <= 0)
        return 0;
    if (tPetExperience >= full)
        return 100;
    // Holds a pet that is not yet full at 99.99, so that 100 is kept for a full one: 999999 of
    // 1000000 would be 99.9999. The comparison uses double because float is too coarse so near to
    // 100.
    return double(tPetExperience) / full * 100 >= 99.99 ? 99.99f : float(tPetExperience) / float(full) * 100;
}
