/*
 * Keeps a castle's ground in step with the siege while it is shown. Shown registers for the
 * messages and then calls ShowState, which runs the same handlers with the state that
 * UtilitySetting holds, so that news from before the registration is not missed. The handlers of
 * the war state change only what does not fit yet, thus the same state may come again. Hidden
 * takes the listeners away.
 */
#include "actors/world/SiegeObjectManager.h"

#include "actors/world/NPCActor.h"
#include "core/BroadCastMessenger.h"
#include "core/PlayScreenStands.h"
#include "data/PlacesAndPeople.h"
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

// One list for Shown, which registers them, and ShowState, which calls them; so a new handler of
// the war state belongs here.
constexpr void (SiegeObjectManager::*ShowsWarState[])(int32_t state) = {&SiegeObjectManager::Server_R_SiegeGate,
                                                                        &SiegeObjectManager::Server_R_SiegeNPC,
                                                                        &SiegeObjectManager::Server_R_SiegeAttackUI};

void SetShown(const Ref<SceneObject>& area, bool shown) {
    if (area)
        area->SetActive(shown);
}

} // namespace

void SiegeObjectManager::Shown() {
    for (const auto show : ShowsWarState)
        BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_WAR_STATE, this, show);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_CAPTURE_FINISH, this,
                                    &SiegeObjectManager::Server_R_RefreshZoneObj);
    BroadCastMessenger::AddListener(PlayScreenStands, this, &SiegeObjectManager::ShowState);
    ShowState();
}

void SiegeObjectManager::ShowState() {
    for (const auto show : ShowsWarState)
        (this->*show)(UtilitySetting::Get_SiegeWarState());
    if (UtilitySetting::Check_SiegeAttackEnter())
        Server_R_RefreshZoneObj();
}

void SiegeObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void SiegeObjectManager::Server_R_SiegeGate(int32_t state) {
    const Ref<ClipState> fence = startFenceAni ? startFenceAni->State() : nullptr;
    if (!fence)
        return;
    const bool back = state == UtilitySetting::SiegeEntry;
    // The fence swings back only from the end of its clip, and forward only from the start. At 0.4
    // it fits neither and is left alone, and a repeated state does not start it again.
    if (back ? fence->NormalisedTime() < 1 : fence->NormalisedTime() > 0)
        return;
    Swing(startFenceAni, back);
}

void SiegeObjectManager::Server_R_SiegeNPC(int32_t) {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play)
        return;
    for (const Ref<NPCActor>& person : play->Npcs)
        if (person && SpecialPerson::IsCaptain(person->NpcInfo.mIndex) &&
            person->IsRendererActive != person->Check_ShowRenderer())
            person->ActivateRenderer(person->Check_ShowRenderer());
}

void SiegeObjectManager::Server_R_SiegeAttackUI(int32_t) {
    // A combat screen that is already open stays as it is.
    const bool shows = mainMenu && mainMenu->Screen(UIMainMenu::Page::EMenuType_14_eCombat);
    if (UtilitySetting::Get_SiegeWarState() == UtilitySetting::SiegeWar && !shows)
        mainMenu = OpenContestPage(E_COMBAT_TYPE::SIEGE_COMBAT);
}

void SiegeObjectManager::Server_R_RefreshZoneObj() {
    const int32_t role = UtilitySetting::GET_CURRENT_AVATAR().mGuildMemberRole;
    // Both areas are set each time, so one that was shown goes away when role or guild no longer
    // fit.
    SetShown(flagAreaObj, role == GuildMaster && !UtilitySetting::Check_SiegeMasterGuild());
    SetShown(summonAreaObj, role == GuildDeputy && UtilitySetting::Check_SiegeAttackGuild());
}

DESCRIBE(SiegeObjectManager, ZoneObjectManager, startFenceAni, flagAreaObj, summonAreaObj);
