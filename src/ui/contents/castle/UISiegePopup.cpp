/*
 * Shows one page of the castle siege at a time and sends the player's choice to the server.
 * ActivateUI stores the page and whom it was opened at, Prepare fills the page from what is
 * already known, and reset brings it up. Most click handlers check the player's right, then send a
 * request or show a message, and close. Closing by a click closes the main menu, too. The state of
 * the prison and the winner's details arrive later and are written into the labels then.
 */
#include "ui/contents/castle/UISiegePopup.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/Route.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Maths.h"
#include "engine/base/Text.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildRoles.h"
#include "rules/InventorySearch.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/guild/AskGuilds.h"
#include "world/InGameManager.h"

using namespace SpecialPerson;
using namespace UtilitySetting;

DESCRIBE(UISiegePopup, UIObj, pages, localTextSprs, onObjs, gateAuthorizationObjs, checks, mapGates, openingObj,
         RespawnBlockObj, lbRespawnGateTimer, lbCastleCaptureDec, lbMeleeCount, lbRangeCount, meleeBlock, rangeBlock,
         winGuild, winMaster, OnClick_Close, OnClick_OpenRespawnGate, OnClick_ToOutCastle, OnClick_CastleCapture,
         OnClick_SummonMelee, OnClick_SummonRange, OnClick_OpenGate, OnClick_CloseGate);

namespace {

void Tell(int32_t text) {
    Global().SHOW_MESSAGE_2(text, Colours::White);
}

template <class Test> int32_t CountMonsters(const Test& isCounted) {
    const Ref<InGameManager> play = InGameManager::Instance();
    // Missing and invalid enemies don't count, and without a running game the number is 0.
    return !play ? 0 : int32_t(std::ranges::count_if(play->Enemys, [&](const Ref<EnemyActor>& enemy) {
        return enemy && enemy->mValidState && isCounted(enemy->MonsterInfo.mIndex);
    }));
}

} // namespace

/// A kind of guards, and what the player hears when he cannot summon one.
struct UISiegePopup::Summons {
    int32_t item, otherCaptain;
    // Points to the member that holds the count, so one check serves both kinds and reads the
    // number at the time of the click.
    int32_t UISiegePopup::*present;
    int32_t enough, noItem, atOtherCaptain; // texts
};

void UISiegePopup::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UISiegePopup::Created() {
    for (const Ref<Sprite>& words : localTextSprs)
        if (words)
            words->SetAtlas(Data().GetTextAtlas());
    // Map entry 0 fills mGateStateImages[1]: the gates are numbered from 1 there. Children without
    // a sprite are passed over.
    for (int32_t gate = 0; gate < mapGates.Length(); ++gate)
        for (const Ref<SceneObject>& child : mapGates[gate]->Children())
            if (const Ref<Sprite> image = child->Get<Sprite>())
                mGateStateImages[gate + 1].push_back(image);
}

void UISiegePopup::Shown() {
    // The prison message has two listeners, one to write the new state and one to close the popup.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_PRISON_STATE, this, &UISiegePopup::Server_R_PrisonState);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SIEGE_PRISON_STATE, this, &UISiegePopup::OnClick_Close);
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UISiegePopup::OnClick_Close);
}

void UISiegePopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UISiegePopup::ActivateUI(int32_t pageOption, int32_t npc, int32_t opjectIndex) {
    popupType = pageOption;
    npcIndex = npc;
    npcObjectIndex = opjectIndex;
    Prepare(pageOption);
    reset();
    PlayPressSound();
    // Must follow reset, which chooses the gate. A gate page left with -1 has no gate to work on
    // and is closed again.
    const bool isUseful = pageOption != Gates || curGateType >= 0;
    setactivate(isUseful);
    if (!isUseful)
        CallLater(&UISiegePopup::OnClick_Close, 0); // once the menu has opened it
}

void UISiegePopup::Prepare(int32_t page) {
    // Uses the last state received, as no message need arrive while the page is open.
    if (page == Prison)
        Server_R_PrisonState(Global().mCASTLE_PRISON_STATE, Global().mCASTLE_PRISON_TIME);
    if (page == Throne)
        SET_LABEL_FIXCOLOR(lbCastleCaptureDec, VDStringTable::Get(Check_SiegeAttack() ? 11157 : 11158));
    if (page == Guards)
        refresh_GuardInfo();
    if (page == Won) {
        const std::string& holder = HolderOfCastle(Global().mZONE_NUMBER);
        SET_LABEL_FIXCOLOR(winGuild, engine::AsWritten(holder));
        // The guild's name is known at once, its master isn't. The dots stay until
        // Server_GuildSearchInfo has an answer.
        SET_LABEL_FIXCOLOR(winMaster, "...");
        AskGuilds({.name = holder, .sort = 2, .first = 0}, this, &UISiegePopup::Server_GuildSearchInfo);
    }
}

void UISiegePopup::reset() {
    ShowOnly(pages, popupType);
    // Each captain has the other kind of guards covered: the melee button at the BowCaptain, the
    // ranged one at the SwordCaptain.
    SET_ACTIVE_GAMEOBJECT(npcIndex == BowCaptain, meleeBlock);
    SET_ACTIVE_GAMEOBJECT(npcIndex == SwordCaptain, rangeBlock);
    // Clears the choice of an earlier opening, which would otherwise still count as a gate in
    // ActivateUI.
    curGateType = -1;
    if (popupType == Gates)
        ChooseGate();
}

void UISiegePopup::DeActivateUI() {
    popupType = Closed;
    setactivate(false);
    ShowOnly(pages, Closed);
}

void UISiegePopup::OnClick_Close() {
    DeActivateUI();
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}

// The prison, the way out and the throne

void UISiegePopup::Server_R_PrisonState(int32_t state, int32_t time) {
    enum : int32_t { shut, open };
    // States other than these two change nothing on the page.
    if (state != shut && state != open)
        return;
    // The cover lies over the page while the prison is open or time remains. Shut with a time of
    // 30 it shows; shut with 0 it goes.
    SET_ACTIVE_GAMEOBJECT(state == open || time > 0, RespawnBlockObj);
    SET_LABEL_FIXCOLOR(lbRespawnGateTimer, VDStringTable::Get(11160, time));
}

void UISiegePopup::OnClick_OpenRespawnGate() {
    PlayPressSound();
    // Only the master guild may open the prison. While time remains, nothing is sent and the popup
    // just closes.
    if (!Check_SiegeMasterGuild())
        Tell(11159_text);
    else if (Global().mCASTLE_PRISON_TIME < 1)
        Network().T_CASTLE_OPEN_PRISON();
    OnClick_Close();
}

void UISiegePopup::OnClick_ToOutCastle() {
    PlayPressSound();
    if (Check_SiegeDefenseRelatedGuild())
        Network().T_CASTLE_OUTSIDE();
    else
        Tell(10194_text);
    OnClick_Close();
}

void UISiegePopup::OnClick_CastleCapture() {
    // Thrones are numbered in step with the castle zones: zone FirstCastle + 2 gives FirstThrone +
    // 2. Outside that range the person passed on below is 0.
    const int32_t zone = Global().mZONE_NUMBER, throne = FirstThrone + zone - FirstCastle;
    PlayPressSound();
    // No capture is requested here. This only sets the player on his way to the throne.
    Global().SET_AUTO_MOVE_INFO(true, ToPerson, zone, IsThrone(throne) ? throne : 0, 0, 0, 0);
    OnClick_Close();
}

// Guards

void UISiegePopup::refresh_GuardInfo() {
    // Counted when the page is prepared. Both the labels and the limit in Refusal go by these
    // numbers, which do not follow the field while the page stays open.
    meleeGuard = CountMonsters(IsSwordGuard);
    rangeGuard = CountMonsters(IsBowGuard);
    // Seven guards read 07/20. The 20 is written out here and has to match the limit in Refusal.
    SET_LABEL_FIXCOLOR(lbMeleeCount, engine::Format("{0:D2}/20", meleeGuard));
    SET_LABEL_FIXCOLOR(lbRangeCount, engine::Format("{0:D2}/20", rangeGuard));
}

// Gives the text of the first reason that applies, or 0 if the summons may go ahead. The order
// decides what the player hears: his rank, then the number of guards, then the missing item, then
// the wrong captain.
int32_t UISiegePopup::Refusal(const Summons& guards) const {
    constexpr int32_t most = 20;
    if (GET_CURRENT_AVATAR().mGuildMemberRole != GuildMaster)
        return 11161_text;
    if (this->*guards.present >= most)
        return guards.enough;
    if (Get_InventoryInfoSlotIndex(guards.item) < 0)
        return guards.noItem;
    return npcIndex == guards.otherCaptain ? guards.atOtherCaptain : 0;
}

void UISiegePopup::Summon(const Summons& guards) {
    PlayPressSound();
    // A refusal leaves the popup open, whereas the wrong stage of the war, below, gives a message
    // and closes it.
    if (const int32_t refusal = Refusal(guards))
        return Tell(refusal);
    // Guards can be summoned only during the preparation. The item's slot is looked up at the
    // moment of use, since the server is told the slot and not the item.
    if (Get_SiegeWarState() == SiegePreparation)
        Network().T_USE_INVENTORY_ITEM(Get_InventoryInfoSlotIndex(guards.item), npcObjectIndex, -1);
    else
        Tell(11165_text);
    OnClick_Close();
}

void UISiegePopup::OnClick_SummonMelee() {
    // The captain named here is the one who does not offer this kind, in keeping with the covers
    // set in reset.
    Summon({1526, BowCaptain, &UISiegePopup::meleeGuard, 11162_text, 11163_text, 11164_text});
}

void UISiegePopup::OnClick_SummonRange() {
    Summon({1527, SwordCaptain, &UISiegePopup::rangeGuard, 11166_text, 11167_text, 11168_text});
}

// Who has won

void UISiegePopup::Server_GuildSearchInfo(const FoundGuilds& found) {
    // The holder is looked up again when the answer comes. If the answer doesn't name him, the
    // labels keep what Prepare wrote.
    const G_GUILD_INFO* holder = found.Named(HolderOfCastle(Global().mZONE_NUMBER));
    if (!holder)
        return;
    SET_LABEL_FIXCOLOR(winGuild, engine::AsWritten(holder->mGuildName));
    SET_LABEL_FIXCOLOR(winMaster, engine::AsWritten(holder->mMaster));
}
