/*
 * Runs the ranking window, in which one of three lists is shown for one of the tribes. ActivateUI
 * stores the ranks and starts with the characters of all tribes; the menu buttons go through
 * Choose and Refresh, the tribe tabs through Onclick_DetailMenu and Reset_DetailMenu. The guild
 * and character lists hold a reference to this window and read rank_info from it, so it must be
 * filled before they are shown. A click on a guild's row comes back here through AskForGuild.
 */
#include "ui/contents/ranking/UIRank_New.h"

#include "core/BroadCastMessenger.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/CopyOf.h"
#include "rules/Colours.h"
#include "ui/contents/ranking/UIRank_BattleField.h"
#include "ui/contents/ranking/UIRank_Guild.h"
#include "ui/contents/ranking/UIRank_Player.h"
#include "ui/contents/ranking/UIRank_RewardInfoPopup.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Tabs.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/UIOtherGuild.h"

using namespace UtilitySetting;
using enum E_RANK_TYPE;

DESCRIBE(UIRank_New, UIObj, Rank_Guild, Rank_Player, Rank_BattleField, Sp_DetailMenuBG, Lb_DetailMenu, ArrObj_Menu,
         Obj_Lock, Obj_VagabondTab, Obj_BattleFieldTab, RankRewardInfoPopup, Onclick_PlayerRankMenu,
         Onclick_GuildRankMenu, Onclick_BattleFieldRankMenu, Onclick_DetailMenu, OpenRankRewardWeekPopup,
         CloseRankRewardWeekPopup);

namespace {

bool IsOpen(int32_t content) {
    return Contents().GET_CONTENTS_ACTIVE_DATA(content);
}
bool HasVagabonds() {
    return IsOpen(404);
}

} // namespace

void UIRank_New::Initialize(int32_t depth) {
    constexpr int32_t battleField = 600, itsRanks = 602;
    setData(E_SCENE_TYPE::PLAY, Object());
    // Guilds and characters get the window as their owner. The battle field list needs none, since
    // its entries come from the global object.
    if (Rank_Player)
        Rank_Player->Init(this);
    if (Rank_Guild)
        Rank_Guild->Init(this);
    if (Rank_BattleField && IsOpen(itsRanks) && IsOpen(battleField))
        Rank_BattleField->Init();
    SET_ACTIVE_GAMEOBJECT(IsOpen(itsRanks), Obj_BattleFieldTab);
    SET_ACTIVE_GAMEOBJECT(HasVagabonds(), Obj_VagabondTab);
    UIObj::Initialize(depth);
}

void UIRank_New::Shown() {
    using Id = BCMsgID;
    // UI_RESET_RANKING fills the list again for the tribe already chosen; UIRankGuildItem sends it
    // when the character turns out to have a guild.
    BroadCastMessenger::AddListener(Id::UI_GUILD_LOCK, this, &UIRank_New::Active_Lock);
    BroadCastMessenger::AddListener(Id::UI_RESET_RANKING, this, &UIRank_New::Reset_DetailMenu);
}

void UIRank_New::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIRank_New::ActivateUI(const G_RANK_INFO& info) {
    // Must precede Refresh, which makes the lists read their entries from here.
    rank_info = CopyOf(info);
    // A lock or reward popup left over from the last opening would otherwise still lie over the
    // lists.
    Active_Lock(false);
    CloseRankRewardWeekPopup();
    UIObj::ActivateUI();
    // Set directly, not through Choose, which does nothing when the list is already the chosen one
    // and would leave the new ranks unshown.
    SelectRankMenu = PLAYER;
    Refresh();
}

// The lists

void UIRank_New::Choose(E_RANK_TYPE list) {
    if (list == SelectRankMenu)
        return;
    SelectRankMenu = list;
    Refresh();
}

void UIRank_New::Refresh() {
    // A newly shown list starts with all tribes together, so the tab has to go back to TOTAL to
    // agree with it.
    SelectDetailMenu = E_TRIBE_TYPE::TOTAL;
    ShowOnly(ArrObj_Menu, int32_t(SelectRankMenu));
    ShowTribes();
    ShowList();
}

void UIRank_New::ShowList() {
    // All three are turned off first, because the chosen list turns itself on and knows nothing of
    // the others.
    SET_ACTIVE_GAMEOBJECT(false, Rank_Player);
    SET_ACTIVE_GAMEOBJECT(false, Rank_Guild);
    SET_ACTIVE_GAMEOBJECT(false, Rank_BattleField);
    if (SelectRankMenu == PLAYER && Rank_Player)
        Rank_Player->ActivateUI();
    if (SelectRankMenu == GUILD && Rank_Guild)
        Rank_Guild->ActivateUI();
    if (SelectRankMenu == BATTLEFIELD && Rank_BattleField)
        Rank_BattleField->ActivateUI();
}

/// Battle fields know no tribes.
void UIRank_New::ShowTribes() {
    DressTabs(Sp_DetailMenuBG, Lb_DetailMenu, int32_t(SelectDetailMenu), Colours::Grey);
    for (int32_t tribe = 0; tribe < Sp_DetailMenuBG.Length(); ++tribe) {
        // NANGIN, tab 4, also needs the content that HasVagabonds asks for. Tab 0 stays in every
        // list, and under BATTLEFIELD it is the only one.
        const bool exists = E_TRIBE_TYPE(tribe) != E_TRIBE_TYPE::NANGIN || HasVagabonds();
        if (const Ref<Sprite>& ground = Sp_DetailMenuBG[tribe])
            SET_ACTIVE_GAMEOBJECT(tribe == 0 || (SelectRankMenu != BATTLEFIELD && exists), ground->Object().Parent());
    }
}

void UIRank_New::Onclick_DetailMenu() {
    const Ref<SceneObject> pressed = engine::EventSender();
    const std::string name = pressed ? pressed->Name() : "";
    for (int32_t tribe = 0; tribe <= int32_t(E_TRIBE_TYPE::NANGIN); ++tribe) {
        // The lowest digit found in the name wins: a name with 2 in it chooses tribe 2, one with
        // both 1 and 3 chooses tribe 1. A name without a digit from 0 to 4 changes nothing.
        if (name.find(char('0' + tribe)) == name.npos)
            continue;
        // The new tribe is stored and the old one compared in one step, so pressing the chosen tab
        // again fills nothing anew.
        if (std::exchange(SelectDetailMenu, E_TRIBE_TYPE(tribe)) == E_TRIBE_TYPE(tribe))
            return;
        ShowTribes();
        return Reset_DetailMenu();
    }
}

void UIRank_New::Reset_DetailMenu() {
    const auto tribe = int32_t(SelectDetailMenu);
    if (SelectRankMenu == GUILD && Rank_Guild)
        Rank_Guild->Set_GuildDetail(tribe);
    else if (SelectRankMenu != GUILD && Rank_Player)
        Rank_Player->Set_PlayerDetail(tribe);
}

// What lies over them

void UIRank_New::Active_Lock(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, Obj_Lock);
}

void UIRank_New::AskForGuild(const std::string& name) {
    // The answer comes later, in SetActive_OtherGuildInfo.
    AskGuilds({.name = name, .sort = 2, .covers = true}, this, &UIRank_New::SetActive_OtherGuildInfo);
}

void UIRank_New::SetActive_OtherGuildInfo(const FoundGuilds& found) {
    // The name that was asked for picks the guild from the answer. If it is not there, no popup
    // opens.
    const G_GUILD_INFO* guild = found.Named(found.query.name);
    if (!guild)
        return;
    // The popup is made when first needed; while it exists, it is merely given the next guild.
    if (!OtherDetailGuildInfo) {
        OtherDetailGuildInfo = MakeScreen<UIOtherGuild>("UIOtherGuildInfo", Object());
        if (OtherDetailGuildInfo)
            OtherDetailGuildInfo->Init();
    }
    if (OtherDetailGuildInfo)
        OtherDetailGuildInfo->ActivateUI(*guild);
}

void UIRank_New::OpenRankRewardWeekPopup() {
    // The guild list shares the rewards of the character list; only BATTLEFIELD has its own.
    if (RankRewardInfoPopup)
        RankRewardInfoPopup->Open(SelectRankMenu == BATTLEFIELD);
}

void UIRank_New::CloseRankRewardWeekPopup() {
    SET_ACTIVE_GAMEOBJECT(false, RankRewardInfoPopup);
}
