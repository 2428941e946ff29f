/*
 * Prepares the page for founding a guild and sends the request once the name and the purse pass
 * the checks. OnActivateUI fills in level, price and marks; the create button trims the name, runs
 * Fault on it and sends nothing while Fault returns a text. Mark and colour come from the
 * GuildMarkChoice base.
 */
#include "ui/social/guild/joining/UIGuildCreate.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CharacterNames.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/joining/UIGuildCreateIconScrollview.h"
#include "ui/social/guild/joining/UIGuildJoinCreate.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildCreate, GuildMarkChoice, Input_Name, Lb_GuildLimitLv, Lb_GuildCreateSilver, OnClick_CreateButton);

void UIGuildCreate::Init(const Ref<UIGuildJoinCreate>&) {
    if (Scrollview)
        Scrollview->Initialize();
}

void UIGuildCreate::OnActivateUI() {
    SET_LABEL_FIXCOLOR(Lb_GuildLimitLv, VDStringTable::Get(10583, GUILD_CREATE_LV));
    ShowAmount(Lb_GuildCreateSilver, GUILD_CREATE_SILVER);
    if (Scrollview)
        Scrollview->Reset(1);
    OnClick_CloseSelectColor();
    Change_TribeBG();
}

void UIGuildCreate::Change_TribeBG() {
    SET_SPRITE(Sp_TribeBg, Get_TribeAmblemSpriteName(AVATAR_EXTENSIONS::GetTribe_Look()));
}

/// The text that says why there can be no such guild; 0 when there can.
int32_t UIGuildCreate::Fault(const std::string& name) const {
    // The first fault found is the only one told, and silver comes before the name. Exactly
    // GUILD_CREATE_SILVER is enough.
    if (GET_CURRENT_AVATAR().mInventorySilverMoney < GUILD_CREATE_SILVER)
        return 10584_text;
    if (name.empty())
        return 10585_text;
    if (IsLength(name))
        return 10586_text;
    if (CheckMarkName(name))
        return 10587_text;
    // FaultOfLetters returns the number of the text itself, so it is passed on as it is.
    if (const int32_t fault = FaultOfLetters(name))
        return fault;
    return Data().CheckBadLANGUAGE(name) ? 10588_text : 0;
}

void UIGuildCreate::OnClick_CreateButton() {
    // Trimming comes before the checks, so a name of spaces alone counts as empty, and the server
    // gets the same trimmed name that was checked.
    const std::string name = engine::Trim(Input_Name ? Input_Name->Value() : "");
    if (const int32_t fault = Fault(name))
        return Global().SHOW_MESSAGE_2(fault, Colours::White);
    Network().T_GUILD_CREATE(name, markIndex, ChosenColor());
}

bool UIGuildCreate::IsLength(const std::string& name) const {
    return IsNameTooLong(name);
}

// A comma is refused here in addition to what CheckSpecialText finds.
bool UIGuildCreate::CheckMarkName(const std::string& name) const {
    return CheckSpecialText(name) || name.find(',') != name.npos;
}
