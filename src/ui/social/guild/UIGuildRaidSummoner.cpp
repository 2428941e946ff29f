/*
 * Shows the boss of the current zone with its price and reward, and lets the guild's master start
 * the raid. Each activation first runs reset, which derives monsterIndex from the zone and fills
 * the page from it; OnClick_Summon later takes the price from the same index. The request itself
 * names no boss. When it has gone out, the page and the main menu close.
 */
#include "ui/social/guild/UIGuildRaidSummoner.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRaids.h"
#include "rules/GuildRoles.h"
#include "rules/ItemLook.h"
#include "ui/framework/Money.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildRaidSummoner, UIObj, panelTitleLabel, bossNameLabel, bossDescriptionLabel, summonCostLabel,
         obtainItemLabel, rewardBoxSpr, bossObjs, OnClick_Summon, OnClick_ClosePanel);

namespace {

constexpr int32_t Reward = 2032;

int32_t SummonCost(int32_t monsterIndex) {
    // Without a boss the price is 999999, so a guild that holds less is stopped by the cost check
    // in OnClick_Summon.
    constexpr int32_t beyondReach = 999999;
    return monsterIndex == -1 ? beyondReach : GuildRaidCost;
}

// The index counts from FirstGuildBoss: that one gets 10703, the next 10704, the third 10705. Any
// other index, -1 included, would read outside the array, so reset returns before calling this
// when there is no boss.
std::string GuildMonsterInfo(int32_t monsterIndex) {
    constexpr int32_t texts[] = {10703_text, 10704_text, 10705_text};
    return VDStringTable::Get(texts[monsterIndex - MonsterKind::FirstGuildBoss]);
}

} // namespace

void UIGuildRaidSummoner::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIGuildRaidSummoner::ActivateUI() {
    reset();
    UIObj::ActivateUI();
}

/// Where there is no boss, the page shows the last one.
void UIGuildRaidSummoner::reset() {
    monsterIndex = GuildBossOf(Global().mZONE_NUMBER);
    if (monsterIndex == -1)
        return;
    const std::string name = Data().GetMonsterName(monsterIndex);
    ShowOnly(bossObjs, monsterIndex - MonsterKind::FirstGuildBoss);
    SET_LABEL_FIXCOLOR(panelTitleLabel, VDStringTable::Get(10702, name));
    SET_LABEL_FIXCOLOR(bossNameLabel, name);
    SET_LABEL_FIXCOLOR(bossDescriptionLabel, GuildMonsterInfo(monsterIndex));
    ShowAmount(summonCostLabel, SummonCost(monsterIndex));
    SET_LABEL_FIXCOLOR(obtainItemLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(Reward));
    SET_SPRITE(rewardBoxSpr, ItemTable().GetItemAtlas(Reward), GET_ITEM_2DSPR_NAME(Reward));
}

void UIGuildRaidSummoner::OnClick_Summon() {
    if (GET_CURRENT_AVATAR().mGuildMemberRole != GuildMaster)
        return Global().SHOW_MESSAGE_2(10226, Colours::Red);
    // Holding exactly the cost is enough.
    if (OwnGuild().mMoneySafe[1] < SummonCost(monsterIndex))
        return Global().SHOW_MESSAGE_2(10706, Colours::Red);
    if (Global().IsGuildRaidPlaying)
        return Global().SHOW_MESSAGE_2(10191, Colours::White);
    // On any other result the page stays open.
    if (Network().T_GUILD_RAID_START() == 1)
        OnClick_ClosePanel();
}

// OnClick_Summon ends here too, so a successful call also plays the sound and closes the menu.
void UIGuildRaidSummoner::OnClick_ClosePanel() {
    PlayPressSound();
    DeActivateUI();
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}
