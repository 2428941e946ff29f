/*
 * Runs the window where the guild's master buys another mark with guild points. Init has to come
 * first, since it loads the present mark, its colour and the cost. The inherited handlers then
 * change the choice, OnClick_Change_Icon_Button checks it and asks for confirmation, and Ask sends
 * the request.
 */
#include "ui/social/guild/UIChangeGuildIcon.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/ColorPicker.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/Colours.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/joining/UIGuildCreateIconScrollview.h"

using namespace UtilitySetting;

DESCRIBE(UIChangeGuildIcon, GuildMarkChoice, uiColorPicker, Lb_GuildCreateCost, guildPoints, OnClick_Change_Icon_Button,
         Close_Button);

void UIChangeGuildIcon::Init() {
    constexpr int32_t marks = 324;
    const G_GUILD_INFO& guild = OwnGuild();
    const std::vector<int32_t>& scales = Contents().GET_CONTENTS_DATA(marks).mScales;
    markIndex = guild.mMarkSort;
    // Without scales the cost is 0, and then only a negative score fails the check of points.
    cost = scales.empty() ? 0 : scales[0];
    ShowGuildMark(Sp_GuildIcon, Sp_TribeBg, guild);
    SET_LABEL_FIXCOLOR(Lb_GuildName, engine::AsWritten(guild.mGuildName));
    ShowAmount(Lb_GuildCreateCost, cost);
    ShowAmount(guildPoints, guild.mScore[1]);
    SET_SPRITE_COLOR(Sp_SelectColor, Get_GuildColor(guild.mMarkColor)); // the picker tells only what changes
    if (uiColorPicker)
        uiColorPicker->SetValue(Get_GuildColor(guild.mMarkColor));
    if (Scrollview) {
        Scrollview->Initialize();
        // markIndex must already hold the guild's present mark here, as the list is reset to it.
        Scrollview->Reset(markIndex);
    }
    OnClick_CloseSelectColor();
}

void UIChangeGuildIcon::OnClick_Change_Icon_Button() {
    // No message is needed here, because IsNotChangeGuildIcon has already told the player the
    // reason.
    if (!IsNotChangeGuildIcon())
        return;
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_2(10576, Colours::White);
    // A score equal to the cost is enough: 500 points pay for a cost of 500.
    if (OwnGuild().mScore[1] < cost)
        return Global().SHOW_MESSAGE_2(10632, Colours::White);
    // ChosenColor is evaluated now, so the request carries the colour worn when the question
    // opens.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenCommonPopup(12492, 12493, Colours::White,
                                 {this, &UIChangeGuildIcon::Ask, markIndex, ChosenColor()},
                                 {screens.Get(), &UIController::ClearPopup});
}

void UIChangeGuildIcon::Ask(int32_t mark, int32_t color) {
    // Only the popup closes after this. The window itself is hidden by UIGuildInfoTab when the
    // server reports the new mark.
    Network().T_GUILD_MARK_CHANGE(mark, color);
    UIController::ClosePopup();
}

void UIChangeGuildIcon::Close_Button() {
    Object().SetActive(false);
    UIController::ClosePopup();
}
