/*
 * Fills the main menu's party page and leads its buttons to the play screen's left menu.
 * ActivateUI runs reset before the page shows, so the count, the texts and the choice between the
 * two blocks follow the party's record each time. Creating and searching are not done here: the
 * handlers open the menu and pass the click on to the panel there.
 */
#include "ui/social/party/UIParty.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "rules/Parties.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/social/party/UINonePartyState.h"
#include "ui/social/party/UIPartyMatching.h"

using namespace UtilitySetting;

DESCRIBE(UIParty, UIObj, MenuLabel, BtnPartyDeleteLabel, BtnPartyTalkLabel, CurrPartyCntLabel, PartyNickNameLabel,
         PartyCurrZoneLabel, PartyGuildNameLabel, inNone, inOne, OnClickCreate, OnClickSearch, OnClickShow);

void UIParty::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIParty::reset() {
    isPartyOwner = IsPartyLeader();
    tempPartyCnt = HasParty() ? CountMembers(Global().mG_PARTY_INFO) : 0; // names of a party left behind stay
    SET_LABEL(MenuLabel, VDStringTable::Get(100116));
    SET_LABEL_FIXCOLOR(BtnPartyDeleteLabel, VDStringTable::Get(isPartyOwner ? 100162_text : 100163_text));
    SET_LABEL_FIXCOLOR(BtnPartyTalkLabel, VDStringTable::Get(100164));
    // With 3 members in a party for 5 the label ends in 3/5. Without a party the count is 0, and
    // LIMIT_PARTY_LIST stands in for the size.
    SET_LABEL(CurrPartyCntLabel, engine::Format("{0} {1}/{2}", VDStringTable::Get(100116), tempPartyCnt,
                                                HasParty() ? Global().mG_PARTY_INFO.mMemberNum : LIMIT_PARTY_LIST));
    SET_LABEL(PartyNickNameLabel, VDStringTable::Get(100158));
    SET_LABEL(PartyCurrZoneLabel, VDStringTable::Get(100159));
    SET_LABEL(PartyGuildNameLabel, VDStringTable::Get(100160));
    SET_ACTIVE_GAMEOBJECT(!HasParty(), inNone);
    SET_ACTIVE_GAMEOBJECT(HasParty(), inOne);
}

void UIParty::ActivateUI() {
    reset();
    UIObj::ActivateUI();
}

// Opens the menu as a side effect, even if null comes back because the party panel is not there.
// Callers must check the result.
Ref<UINonePartyState> UIParty::WaysIntoParty() {
    const Ref<UI_LEFT_MENU> drawer = UI_LEFT_MENU::OpenAt(UI_LEFT_MENU::Party);
    return drawer && drawer->partyMachInfo ? drawer->partyMachInfo->uiNonePartyState : nullptr;
}

void UIParty::OnClickCreate() {
    if (const Ref<UINonePartyState> ways = WaysIntoParty())
        ways->OnClickPartyCreate();
}

void UIParty::OnClickSearch() {
    if (const Ref<UINonePartyState> ways = WaysIntoParty())
        ways->OnClickPartySearch();
}

void UIParty::OnClickShow() {
    // Opens the same place as the other two buttons but passes no click on.
    UI_LEFT_MENU::OpenAt(UI_LEFT_MENU::Party);
}
