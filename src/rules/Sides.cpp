/*
 * Tells friend from foe and which battles are on, by reading the global state and the current
 * character and changing neither. Questions about the tribes' battles go from the zone number to a
 * battle's index and from there to its state in the world info.
 */
#include "rules/Sides.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelBattles.h"

#include <algorithm>

namespace {

constexpr int32_t Running = 2; // a battle of the tribes

/// Which of the tribes' battles takes place in a zone; -1 for none.
int32_t TribeBattleOf(int32_t zone) {
    constexpr int32_t forNoLevel = 43, itsBattle = 7;
    const auto battle = std::ranges::find(UtilitySetting::LevelBattles, zone, &UtilitySetting::LevelBattle::zone);
    // The table goes first, so zone 43 gets 7 only when no entry there names it.
    return battle != std::end(UtilitySetting::LevelBattles) ? battle->index : zone == forNoLevel ? itsBattle : -1;
}

} // namespace

bool UtilitySetting::AreOpposed(const G_OBJECT_FOR_AVATAR& one, const G_OBJECT_FOR_AVATAR& other) {
    const bool vagabond = one.mTribe[1] == 1, otherVagabond = other.mTribe[1] == 1;
    // Two vagabonds are never opposed, even when their mTribe[0] differs.
    return vagabond != otherVagabond || (!vagabond && one.mTribe[0] != other.mTribe[0]);
}

bool UtilitySetting::IsAtWarWithGuild(const std::string& guildName) {
    const G_GUILD_INFO& own = Global().mG_GUILD_INFO;
    // Without the test for empty names, a blank entry in mWarName would match a blank guild name.
    return !own.mGuildName.empty() && !guildName.empty() && std::ranges::count(own.mWarName, guildName) > 0;
}

bool UtilitySetting::FightsInLevelBattles() {
    const int32_t battle = Get_LevelCombatIndex();
    const bool isVagabond = GET_CURRENT_AVATAR().mTribe[1] == 1 && !Contents().OnExtensionServer();
    // A vagabond off the extension servers passes only with an index above LastBattleOfTribes.
    return battle > LastBattleOfTribes || (battle >= 0 && !isVagabond);
}

bool UtilitySetting::IsTribeBattleRunning() {
    const int32_t battle = TribeBattleOf(Global().mZONE_NUMBER);
    // The test for -1 comes first because the battle is an index into the states.
    return battle != -1 && Global().mG_WORLD_INFO.mTribeLevelBattleState[battle] == Running;
}

bool UtilitySetting::IsOccupationBattleRunning() {
    return Global().mZONE_NUMBER == SpecialZone::DragonPlain && IsDragonPlainContested();
}

bool UtilitySetting::IsDragonPlainContested() {
    return Global().mG_WORLD_INFO.mTribeOccupationBattleState == Running;
}

bool UtilitySetting::IsPeacefulPlace() {
    return Global().mCHANNEL_NUMBER == PeaceChannel || Global().Check_Paid_Dungeon();
}
