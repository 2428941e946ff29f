/*
 * Answers questions about battle fields from the current zone, the world's state and the contents
 * table, and sends the request to enter one. Nothing is stored here, so an answer holds for the
 * moment of the call. Entry has separate conditions, for the content, the level and the state, and
 * MoveZoneBattleField checks none of them.
 */
#include "rules/BattleFields.h"

#include "core/E_BATTLE_FIELD_STATE.h"
#include "core/Notices.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"

#include <algorithm>

using namespace engine;

namespace {

// Key of both the switch and the data record in the contents table.
constexpr int32_t Content = 600;

} // namespace

bool UtilitySetting::IsBattleFieldZone() {
    return Global().mZONE_DATA.mZoneType == E_ZONT_TYPE::Battle_Field;
}

bool UtilitySetting::IsBattleFieldPartyMode() {
    const S01_GLOBAL_OBJECT& global = Global();
    return IsBattleFieldZone() && Contents().OpenBattleFieldPartyMode && global.mG_WORLD_INFO.mBattleRoyalType == 1;
}

bool UtilitySetting::IsOpenBattleField() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(Content);
}

bool UtilitySetting::SuitsBattleField(int32_t level) {
    // The first scale is the lowest level allowed, and that level itself is enough.
    return level >= Contents().GET_CONTENTS_DATA(Content).GetScale(0);
}

bool UtilitySetting::EntryBattleFieldMinLevel() {
    return SuitsBattleField(GET_CURRENT_AVATAR().mLevel);
}

bool UtilitySetting::IsActiveBattleFieldEntorButton() {
    const E_ZONT_TYPE zone = Global().mZONE_DATA.mZoneType;
    return GetBattleFieldState() == E_BATTLE_FIELD_STATE::ENTER_POSSIBLE && zone != E_ZONT_TYPE::Raid &&
           zone != E_ZONT_TYPE::Forces_War && zone != E_ZONT_TYPE::Siege_Warfare;
}

E_BATTLE_FIELD_STATE UtilitySetting::GetBattleFieldState() {
    return E_BATTLE_FIELD_STATE(Global().mG_WORLD_INFO.mBattleRoyalState);
}

void UtilitySetting::MoveZoneBattleField() {
    // Empties the list of buffs before the move is requested, without waiting for an answer.
    Global().dicUserBuffList.clear();
    Network().T_ZONE_1(ZoneMove::ToBattleField, SpecialZone::BattleRoyalIsle, 0);
}

int32_t UtilitySetting::BattleFieldWinnerPoint(const std::string& userName) {
    const auto& winners = Global().mBATTLE_ROYAL_WINNER_LIST;
    const auto found = std::ranges::find(winners, userName, &G_OBJECT_FOR_BATTLE_ROYAL_WINNER::mAvatarName);
    // 0 also stands for a name that is not among the winners.
    return found != winners.end() ? found->mPoint : 0;
}

std::string UtilitySetting::BattleFieldName() {
    const S01_GLOBAL_OBJECT& global = Global();
    // Unlike IsBattleFieldPartyMode, this doesn't ask for the current zone and takes any type but
    // 0, so the name is right before entry too.
    const bool parties = Contents().OpenBattleFieldPartyMode && global.mG_WORLD_INFO.mBattleRoyalType != 0;
    return VDStringTable::Get(parties ? 12546 : 12370);
}

void UtilitySetting::BattleFieldRemainBroadcastMessage(int32_t mintTime) {
    // Speaks up at 3, 1 and 0 minutes; 2, for example, passes silently. The sound belongs to 0
    // alone.
    const int32_t kind = mintTime == 0 ? 86_notice : mintTime == 1 ? 85_notice : mintTime == 3 ? 84_notice : 0;
    if (kind == 0)
        return;
    if (mintTime == 0)
        Global().PLAY_UI_EFFECT_SOUND(8);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(kind, BattleFieldName());
}

bool UtilitySetting::Check_ServerIntegration_ContentUnavailable() {
    return std::ranges::count(Contents().GET_CONTENTS_DATA(401).mScales, Global().SelectRealServerNumber) > 0;
}

int32_t UtilitySetting::TribeOnField(int32_t tribe) {
    return IsBattleFieldZone() ? S15_GAME_DEF::Sapa : tribe;
}
