#include "ui/contents/castle/UISiegeResultPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleSiege.h"
#include "ui/framework/CountDown.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"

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

void UISiegeResultPopup::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_SEARCH_RESULT_ITEM, this,
                                    &UISiegeResultPopup::Server_GuildSearchInfo);
}

void UISiegeResultPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UISiegeResultPopup::ActivateUI() {
    clickCount = 0;
    setactivate(true);
    Refresh_CastleInfo();
}

void UISiegeResultPopup::DeActivateUI() {
    clickCount = 0;
    reCount.Stop();
    setactivate(false);
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}

void UISiegeResultPopup::Refresh_CastleInfo() {
    const std::string holder = Get_CastleMasterName();
    SET_SPRITE(castleImage, engine::Format("UI_IMG_CASTLE_{0}", clickCount + 1));
    SET_LABEL_FIXCOLOR(lbCastleName, Get_CastleName());
    if (holder.empty()) {
        ShowHolder(VDStringTable::Get(11170), VDStringTable::Get(11169));
    } else {
        Network().T_GUILD_SEARCH(holder, 2, 0);
        ShowHolder("...", "...");
    }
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
    if (++clickCount < int32_t(std::size(Names)))
        Refresh_CastleInfo();
    else
        DeActivateUI();
}

void UISiegeResultPopup::Server_GuildSearchInfo(G_GUILD_INFO info) {
    if (info.mGuildName == Get_CastleMasterName())
        ShowHolder(engine::AsWritten(info.mGuildName), engine::AsWritten(info.mMaster));
}

void UISiegeResultPopup::ShowHolder(const std::string& guild, const std::string& master) {
    SET_LABEL_FIXCOLOR(lbCastleMasterGuild, guild);
    SET_LABEL_FIXCOLOR(lbCastleMaster, master);
}
