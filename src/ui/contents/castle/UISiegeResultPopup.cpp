/*
 * Goes through the castles one at a time, each under a countdown that presses OK when it runs out.
 * clickCount is the state behind it all: picture, name and holder are worked out from it anew, and
 * OnClick_OK moves it on until the last castle closes the popup. The guild's master is not known
 * here, so a guild search asks the server and dots stand in until Server_GuildSearchInfo fills the
 * labels.
 */
#include "ui/contents/castle/UISiegeResultPopup.h"

#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "rules/CastleSiege.h"
#include "ui/framework/CountDown.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/guild/AskGuilds.h"

using namespace UtilitySetting;

DESCRIBE(UISiegeResultPopup, UIObj, castleImage, lbCastleName, lbCastleMaster, lbCastleMasterGuild, lbCountTimer,
         OnClick_OK);

namespace {

constexpr int32_t Names[] = {10098_text, 10099_text, 10100_text};

} // namespace

void UISiegeResultPopup::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UISiegeResultPopup::ActivateUI() {
    clickCount = 0;
    setactivate(true);
    Refresh_CastleInfo();
}

void UISiegeResultPopup::DeActivateUI() {
    clickCount = 0;
    // A countdown left running would press OK on a closed popup.
    reCount.Stop();
    setactivate(false);
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}

void UISiegeResultPopup::Refresh_CastleInfo() {
    const std::string holder = Get_CastleMasterName();
    // The pictures count from 1: clickCount 0 takes UI_IMG_CASTLE_1.
    SET_SPRITE(castleImage, engine::Format("UI_IMG_CASTLE_{0}", clickCount + 1));
    SET_LABEL_FIXCOLOR(lbCastleName, Get_CastleName());
    if (holder.empty()) {
        ShowHolder(VDStringTable::Get(11170), VDStringTable::Get(11169));
    } else {
        AskGuilds({.name = holder, .sort = 2, .first = 0}, this, &UISiegeResultPopup::Server_GuildSearchInfo);
        ShowHolder("...", "...");
    }
    // An early press leaves the last castle's countdown running; without this stop it could skip
    // the next castle before its time.
    reCount.Stop();
    reCount = Run(OKCount());
}

Routine UISiegeResultPopup::OKCount() {
    constexpr int32_t seconds = 3;
    return CountDown(
        seconds, [this](int32_t left) { SET_LABEL_FIXCOLOR(lbCountTimer, engine::Format("({0})", left)); },
        [this] { OnClick_OK(); });
}

std::string UISiegeResultPopup::Get_CastleName() const {
    return clickCount < int32_t(std::size(Names)) ? VDStringTable::Get(Names[clickCount]) : "";
}

std::string UISiegeResultPopup::Get_CastleMasterName() const {
    return HolderOfCastle(FirstCastle + clickCount);
}

void UISiegeResultPopup::OnClick_OK() {
    // With three names clickCount goes 0, 1, 2; the third OK makes it 3, which closes the popup
    // and sets it back to 0.
    if (++clickCount < int32_t(std::size(Names)))
        Refresh_CastleInfo();
    else
        DeActivateUI();
}

void UISiegeResultPopup::Server_GuildSearchInfo(const FoundGuilds& found) {
    // The holder is looked up again for the castle that shows now, so a late answer about another
    // castle's guild changes nothing.
    if (const G_GUILD_INFO* holder = found.Named(Get_CastleMasterName()))
        ShowHolder(engine::AsWritten(holder->mGuildName), engine::AsWritten(holder->mMaster));
}

void UISiegeResultPopup::ShowHolder(const std::string& guild, const std::string& master) {
    SET_LABEL_FIXCOLOR(lbCastleMasterGuild, guild);
    SET_LABEL_FIXCOLOR(lbCastleMaster, master);
}
