/*
 * Checks the HUD's own duties: first login, soul animal, messages while hidden, potion lock, trade
 * partner, channel box and warp button. The HUD is added to a bare object, so each test hangs on
 * just the parts it needs, and several calls have to cope without the others. Much of the input is
 * global state that a test sets before it calls the HUD or broadcasts a message.
 */
#include "ui/hud/UIInGame.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class UIInGameTest : public testing::Test {
protected:
    // The flag has to be set before the broadcast, because the message carries no value and its
    // listener looks the flag up.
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
    // The first call leaves its mark, so the same HUD no longer counts the second as a first
    // login.
    hud.Initialize();
    EXPECT_FALSE(hud.IsFirstLogin);
}

TEST_F(UIInGameTest, TakesTheSoulAnimalAsItHasComeAlong) {
    // State 1 clears the flag and 2 sets it, while 0 keeps what was there. Each 0 therefore
    // depends on the entry before it, and the order matters.
    for (const auto& [state, isWarHorse] : {std::pair(1, false), {0, false}, {2, true}, {0, true}}) {
        Global().mG_AVATAR_INFO[0].mAnimalSummonState = state;
        hud.Initialize();
        EXPECT_EQ(hud.isWarHorse, isWarHorse) << state;
    }
}

TEST_F(UIInGameTest, HearsOnlyOfTheMenuWhileHidden) {
    SceneObject& emotions = Create("emotions");
    hud.UIIngameChat = object.Add<UIInGameChat>();
    hud.UIIngameChat->EmotionRoot = emotions;
    hud.twinkleObj = Create("twinkle");
    RunFrame(0.1f);
    EXPECT_FALSE(hud.twinkleObj->Active());

    // Hiding the HUD cuts it off from the soul animal message, so the emotions stay open. The
    // twinkle message still gets through.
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
    // No item bar exists yet, so the call must do nothing and leave potions unlocked.
    hud.CantUseHPPotion(3); // without keys
    hud.UIUseItem = object.Add<UIInGameUseItem>();
    EXPECT_FALSE(hud.IsDoNotUsePotionHP());
    hud.UIUseItem->ItemHotkeyBtns = {object.Add<UIItemHotBtn>()};
    // A new object is active, so this lock counts as closed until it is switched off below.
    hud.UIUseItem->ItemHotkeyBtns[0]->LockUsePotion = Create("lock");
    EXPECT_TRUE(hud.IsDoNotUsePotionHP());
    hud.UIUseItem->ItemHotkeyBtns[0]->LockUsePotion->SetActive(false);
    EXPECT_FALSE(hud.IsDoNotUsePotionHP());
}

TEST_F(UIInGameTest, RemembersWhomThePlayerTradesWith) {
    InGameManager& scene = Create("scene").Add<InGameManager>();
    scene.Players = {Create("own").Add<PlayerActor>(), Create("other").Add<PlayerActor>()};
    scene.Players[1]->ObjectIndex = 7;
    scene.Players[1]->UniqueNumber = 70;
    scene.Players[1]->mValidState = true;
    hud.SetActiveTradeInfo(7, 70);
    EXPECT_EQ(hud.tradePlayerIndex, 1);
    EXPECT_EQ(Global().TradePartner, (ObjectId{7, 70}));
    // Index 7 exists, but its unique number is 70. Both must match, and otherwise the trade index
    // becomes -1.
    hud.SetActiveTradeInfo(7, 71); // nobody
    EXPECT_EQ(hud.tradePlayerIndex, -1);
    hud.CloseTradeInfo();
    EXPECT_EQ(hud.tradePlayerIndex, -1);
    EXPECT_FALSE(Global().TradePartner);
}

TEST_F(UIInGameTest, MakesRoomForTwoChannelsARow) {
    hud.channelBg = object.Add<Sprite>();
    // The height is 24 plus 46 for each row begun: 5 channels need 3 rows, and 24 + 3 * 46 = 162.
    for (const auto& [channels, height] : {std::pair{0, 24}, {1, 70}, {2, 70}, {5, 162}}) {
        Contents().ChannelCount = channels;
        hud.onClickSelectChnnel();
        EXPECT_EQ(hud.channelBg->Height(), height) << channels;
    }
}

TEST_F(UIInGameTest, CountsTheScrollsThatLeadHome) {
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    hud.BtnWarp = Create("warp");
    hud.warpAmountLabel = object.Add<Label>();
    own.mInventoryInfoSize = 3;
    // The inventory has 3 slots, so the 50 scrolls in slot 3 lie beyond it and are left out: 2 + 3
    // + 4 = 9.
    for (const auto& [slot, item, amount] : {std::array{0, 1030, 2}, {1, 1041, 3}, {2, 1050, 4}, {3, 1050, 50}}) {
        own.mInventoryInfo[slot].mIndex = item;
        own.mInventoryInfo[slot].mDuplication = amount;
    }
    const struct {
        int32_t zone;
        // Zone 4 comes twice to prove that the button returns after it was hidden. The amount is
        // written in either case.
        bool shown;
    } cases[] = {{4, true}, {22, false}, {4, true}, {70, false}, {100, false}};
    for (const auto& [zone, shown] : cases) {
        Global().mZONE_NUMBER = zone;
        hud.IsShowWarpBtnActive();
        EXPECT_EQ(hud.BtnWarp->Active(), shown) << zone;
        EXPECT_EQ(hud.warpAmountLabel->Text(), "9");
    }
}

} // namespace
