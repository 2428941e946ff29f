/*
 * Writes a member's name and level into a row and picks its icon, one for the leader and one for
 * the others. Each setter touches just its own widget, so they can be called in any order.
 */
#include "ui/social/party/UIMapPartyMemberItem.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIMapPartyMemberItem, Component, partyMemberIconSpr, partyMemberNameLabel, partyMemberLvLabel);

void UIMapPartyMemberItem::setPartyMemberIcon(bool isPartyKing) {
    SET_SPRITE(partyMemberIconSpr, isPartyKing ? "UI_ICON_GROUP_KING" : "UI_ICON_GROUP");
}

void UIMapPartyMemberItem::setPartyMemberNameLabel(const std::string& name) {
    SET_LABEL(partyMemberNameLabel, engine::AsWritten(name));
}

void UIMapPartyMemberItem::setPartyMemberLvLabel(int32_t lv) {
    SET_LABEL(partyMemberLvLabel, GET_LEVEL_STRING(lv));
}
