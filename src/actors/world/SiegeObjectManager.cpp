#include "actors/world/SiegeObjectManager.h"

#include "actors/world/NPCActor.h"
#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildRoles.h"
#include "ui/menu/hub/ContestPage.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/InGameManager.h"
#include "world/scripts/Doors.h"

using namespace engine;

namespace {

void SetShown(const Ref<SceneObject>& area, bool shown) {
    if (area)
        area->SetActive(shown);
}

} // namespace

void SiegeObjectManager::Shown() {
    const int32_t state = UtilitySetting::Get_SiegeWarState();
    for (const auto show : {&SiegeObjectManager::Server_R_SiegeGate, &SiegeObjectManager::Server_R_SiegeNPC,
                            &SiegeObjectManager::Server_R_SiegeAttackUI}) {
        (this->*show)(state);
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_WAR_STATE, this, show);
    }
    if (UtilitySetting::Check_SiegeAttackEnter())
        Server_R_RefreshZoneObj();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_CAPTURE_FINISH, this,
                                    &SiegeObjectManager::Server_R_RefreshZoneObj);
}

void SiegeObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void SiegeObjectManager::Server_R_SiegeGate(int32_t state) {
    const Ref<ClipState> fence = startFenceAni ? startFenceAni->State() : nullptr;
    if (!fence)
        return;
    const bool back = state == UtilitySetting::SiegeEntry;
    if (back ? fence->NormalisedTime() < 1 : fence->NormalisedTime() > 0)
        return;
    Swing(startFenceAni, back);
}

void SiegeObjectManager::Server_R_SiegeNPC(int32_t) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play)
        return;
    for (const Ref<NPCActor>& person : play->Npcs)
        if (person && (person->NpcInfo.mIndex == 466 || person->NpcInfo.mIndex == 467) &&
            person->IsRendererActive != person->Check_ShowRenderer())
            person->ActivateRenderer(person->Check_ShowRenderer());
}

void SiegeObjectManager::Server_R_SiegeAttackUI(int32_t) {
    if (UtilitySetting::Get_SiegeWarState() == UtilitySetting::SiegeWar)
        mainMenu = OpenContestPage(E_COMBAT_TYPE::SIEGE_COMBAT);
}

void SiegeObjectManager::Server_R_RefreshZoneObj() {
    const int32_t role = UtilitySetting::GET_CURRENT_AVATAR().mGuildMemberRole;
    SetShown(flagAreaObj, role == GuildMaster && !UtilitySetting::Check_SiegeMasterGuild());
    SetShown(summonAreaObj, role == GuildDeputy && UtilitySetting::Check_SiegeAttackGuild());
}

DESCRIBE(SiegeObjectManager, ZoneObjectManager, startFenceAni, flagAreaObj, summonAreaObj);
