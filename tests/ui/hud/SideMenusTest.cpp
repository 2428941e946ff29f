/*
 * Drives the two side menus of the in-game HUD through its click handlers and Initialize, then
 * reads the outcome off the loaded prefab. The sample bundles are opened before the HUD prefab is
 * loaded. Contents, server type and zone type are global state, so the tests set them first and
 * call Initialize afterwards to make the menus take them in.
 */
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "tests/Bundles.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIMenuTab.h"
#include "ui/hud/UI_EVENT_MENU.h"
#include "ui/hud/UI_LEFT_MENU.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SideMenusTest : public testing::Test {
protected:
    SideMenusTest() {
        OpenSampleBundles();
        hud = AssetLoad::CreateUIPrefabLoad("InGameMainUIFourth")->Get<UIInGame>();
    }
    // Gives one character a tab, in tab order: a blank for a hidden tab, '+' where its ground is
    // shown and '-' where it is not.
    std::string Selected() const {
        std::string selected;
        for (const Ref<UIMenuTab>& tab : hud->LeftTopMenu->shortCutMenuTabs)
            selected += !tab->Object().Active() ? ' ' : tab->Object().Child("ground")->Active() ? '+' : '-';
        return selected;
    }

    Ref<UIInGame> hud;
};

TEST_F(SideMenusTest, OnlyOneDrawerIsOpen) {
    hud->OnClick_L_MENU_OPEN();
    EXPECT_TRUE(hud->LeftTopMenu->IsActiveMenu);
    hud->OnClick_L_EVENT_MENU_OPEN();
    EXPECT_FALSE(hud->LeftTopMenu->IsActiveMenu);
    EXPECT_TRUE(hud->LeftEventMenu->IsActiveMenu);
    hud->OnClick_L_MENU_OPEN();
    EXPECT_FALSE(hud->LeftEventMenu->IsActiveMenu);
    hud->OnClick_L_MENU_OPEN();
    EXPECT_FALSE(hud->LeftTopMenu->IsActiveMenu);
}

TEST_F(SideMenusTest, TabsFollowTheServerAndTheChoice) {
    Data().mCONTENTS_ACTIVE_INFO[404] = {.mIndex = 404, .mActive = true};
    hud->LeftTopMenu->Initialize();
    EXPECT_EQ(Selected(), "-+-");
    hud->LeftTopMenu->shortCutMenuTabs[2]->OnClickMenuTab();
    EXPECT_EQ(Selected(), "--+");
    Data().SetServerType(E_SERVER_TYPE::EXTENSION_SERVER);
    // The third tab, chosen above, is hidden on this server. The second one is marked instead,
    // while the stored choice stays 2.
    hud->LeftTopMenu->Initialize();
    EXPECT_EQ(Selected(), "-+ ");
    EXPECT_EQ(hud->LeftTopMenu->activeVisibleLeftMenu, 2); // as chosen
}

TEST_F(SideMenusTest, BattleFieldsHaveNone) {
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
    hud->LeftTopMenu->Initialize();
    hud->LeftEventMenu->Initialize();
    EXPECT_FALSE(hud->LeftTopMenu->Object().Active());
    EXPECT_FALSE(hud->LeftEventMenu->Object().Active());
}

} // namespace
