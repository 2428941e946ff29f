#include "ui/hud/UIInGame.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/chat/UIInGameChat.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class UIInGameTest : public testing::Test {
protected:
    static void TwinkleAs(bool on) {
        Global().ActiveTimeEvent = on;
        BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_MainMenuTwinkle);
    }

    SceneObject& object = Create("hud");
    UIInGame& hud = object.Add<UIInGame>();
};

TEST_F(UIInGameTest, KnowsTheFirstZoneSinceTheInstallation) {
    hud.Initialize();
    EXPECT_TRUE(hud.IsFirstLogin);
    hud.Initialize();
    EXPECT_FALSE(hud.IsFirstLogin);
}

TEST_F(UIInGameTest, HearsOnlyOfTheMenuWhileHidden) {
    SceneObject& emotions = Create("emotions");
    hud.UIIngameChat = object.Add<UIInGameChat>();
    hud.UIIngameChat->EmotionRoot = emotions;
    hud.twinkleObj = Create("twinkle");
    RunFrame(0.1f);
    EXPECT_FALSE(hud.twinkleObj->Active());

    object.SetActive(false);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK);
    EXPECT_TRUE(emotions.Active());
    TwinkleAs(true);
    EXPECT_TRUE(hud.twinkleObj->Active());

    object.SetActive(true);
    BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK);
    EXPECT_FALSE(emotions.Active());
    TwinkleAs(false);
    EXPECT_FALSE(hud.twinkleObj->Active());
}

TEST_F(UIInGameTest, TellsWhetherLifePotionsAreLocked) {
    EXPECT_FALSE(hud.IsDoNotUsePotionHP());
    hud.CantUseHPPotion(3); // without keys
    hud.UIUseItem = object.Add<UIInGameUseItem>();
    EXPECT_FALSE(hud.IsDoNotUsePotionHP());
    hud.UIUseItem->ItemHotkeyBtns = {object.Add<UIItemHotBtn>()};
    hud.UIUseItem->ItemHotkeyBtns[0]->LockUsePotion = Create("lock");
    EXPECT_TRUE(hud.IsDoNotUsePotionHP());
    hud.UIUseItem->ItemHotkeyBtns[0]->LockUsePotion->SetActive(false);
    EXPECT_FALSE(hud.IsDoNotUsePotionHP());
}

} // namespace
