/*
 * Looks names up in the party list that the in-game screen holds, so without that screen nobody
 * counts as a member. Someone whose state is Out still passes IsPartyMember but not
 * IsPartyChatMember. The potion rule doesn't use the party at all, only the zone, the battle state
 * and the barrier flag.
 */
#include "ui/contents/battlefield/BattleFieldParty.h"

#include "actors/world/BarrierManager.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "rules/BattleFields.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIInGame.h"

#include <algorithm>

using namespace engine;

namespace {

// The result points into the live vector, so use it at once and don't keep it across a change of
// the list.
const BattleFieldPartyData::MemberData* Member(const std::string& name) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud || !hud->UIBattleFieldInGameUI)
        return nullptr;
    const auto& members = hud->UIBattleFieldInGameUI->battleFieldPartyData.listMemberData;
    const auto found = std::ranges::find(members, name, &BattleFieldPartyData::MemberData::userName);
    return found != members.end() ? &*found : nullptr;
}

} // namespace

bool UtilitySetting::IsPartyMember(const std::string& nickName) {
    return Member(nickName) != nullptr;
}

bool UtilitySetting::IsPartyChatMember(const std::string& nickName) {
    const BattleFieldPartyData::MemberData* member = Member(nickName);
    return member && member->userState != E_BATTLE_ROYAL_MEMBER_STATE::Out;
}

bool UtilitySetting::BattleFieledNotUseLifePotion() {
    return IsBattleFieldZone() && GetBattleFieldState() == E_BATTLE_FIELD_STATE::START &&
           BarrierManager::Instance().inBarrierUser;
}
