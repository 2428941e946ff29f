/*
 * Fills one row of the search results: the rule for items, the head count and a line for each
 * known member that has a place. A click asks the server to join the party by its name.
 */
#include "ui/social/party/UIPartySearchingItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "ui/framework/Widgets.h"
#include "ui/social/party/C_PartyInfo.h"

using namespace UtilitySetting;

DESCRIBE(UIPartySearchingItem, Component, partyDescLabel, partyMemberCntLabel, MemberObj, Name, Level, Icon,
         OnClickPartyEnter);

void UIPartySearchingItem::Initialize(const C_PartyInfo& partyInfo) {
    constexpr int32_t InTurn = 2;
    const int32_t known = int32_t(partyInfo.MemberList.size());
    // The name is copied, so a later click does not depend on the party still being in the list.
    currPartyName = partyInfo.PartyInfo.mPartyName;
    currPartyMaxNum = partyInfo.PartyInfo.mMemberNum;
    SET_LABEL_FIXCOLOR(
        partyDescLabel,
        VDStringTable::Get(10540,
                           VDStringTable::Get(partyInfo.PartyInfo.mItemRule < InTurn ? 10542_text : 10541_text)));
    // The count is of members known so far. With 3 known and room for 5 it reads 3/5, and places 0
    // to 2 show while the rest are hidden.
    SET_LABEL(partyMemberCntLabel, engine::Format("{0}/{1}", known, currPartyMaxNum));
    for (int32_t i = 0; i < MemberObj.Length(); ++i) {
        SET_ACTIVE_GAMEOBJECT(i < known, MemberObj[i]);
        if (i < known)
            ShowMember(i, partyInfo.MemberList[size_t(i)]);
    }
}

void UIPartySearchingItem::ShowMember(int32_t place, const C_PartyMemberInfo& member) {
    SET_LABEL(Name[place], engine::AsWritten(member.tMemberName));
    SET_LABEL(Level[place], GET_LEVEL_STRING(member.tLevel));
    SET_SPRITE(Icon[place], member.IsPartyOwner ? "UI_ICON_GROUP_KING" : "UI_ICON_GROUP");
    // The fitting follows the choice of sprite, because the two icons may differ in size.
    if (Icon[place])
        Icon[place]->FitPicture();
}

void UIPartySearchingItem::OnClickPartyEnter() {
    Network().T_PARTY_ENTER(currPartyName);
}
