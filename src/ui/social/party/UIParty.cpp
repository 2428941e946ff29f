#include "ui/social/party/UIParty.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "rules/Parties.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIParty, UIObj, MenuLabel, BtnPartyDeleteLabel, BtnPartyTalkLabel, CurrPartyCntLabel, PartyNickNameLabel,
         PartyCurrZoneLabel, PartyGuildNameLabel);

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
    SET_LABEL(CurrPartyCntLabel,
              engine::Format("{0} {1}/{2}", VDStringTable::Get(100116), tempPartyCnt, LIMIT_PARTY_LIST));
    SET_LABEL(PartyNickNameLabel, VDStringTable::Get(100158));
    SET_LABEL(PartyCurrZoneLabel, VDStringTable::Get(100159));
    SET_LABEL(PartyGuildNameLabel, VDStringTable::Get(100160));
}

void UIParty::ActivateUI() {
    reset();
    UIObj::ActivateUI();
}
