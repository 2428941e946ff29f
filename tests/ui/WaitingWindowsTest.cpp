/*
 * Opens windows that ask the server for something, lets the longest wait pass without the reply
 * and checks that they can still be closed. Each row of the table says how a window comes to wait
 * and how it is closed; a single test runs the rows in turn, with PassWithoutAnswer() supplying
 * the time between. The rows share one character, one connection and one set of screens, so a row
 * must leave nothing open, and what it changes in the character is still there for the next.
 */
#include "core/BroadCastMessenger.h"
#include "engine/ui/Button.h"
#include "records/CopyOf.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/MARKET_ITEMINFO.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "testworld/zone/Gifts.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/economy/market/UIMarketBuyPopup.h"
#include "ui/economy/market/UIMarketBuyTab.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShopSilverBuyPopup.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/hud/UIDeadPopup.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"
#include "ui/menu/events/UIDay7AttendancePopup.h"
#include "ui/menu/events/UIDayAttendance.h"
#include "ui/menu/hub/UIMail.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/UIGuild_New.h"
#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"
#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

/// Every window that waits for a reply has a row here: the answer never comes, and the player can go on all the same.
class WaitingWindowsTest : public PlayScreenTest {
protected:
    struct Window {
        const char* name;
        std::function<void()> wait;  // opens it and asks the server for something
        std::function<void()> close; // as the player would, long afterwards
    };

    WaitingWindowsTest() {
        Enter();
        net.UI_InGame = hud;
        Insert(*other, 2);
        Global().mMY_OBJECT_INDEX = 10;
        Global().mMY_UNIQUE_NUMEBR = 20;
        character.mCommunityOptionInfo[3] = 1;
    }
    /// The server speaks of other things.
    void PassWithoutAnswer() {
        // The end is included, so one frame more than the wait goes by: a wait of 1 second would
        // take five frames of 0.25, or 1.25 seconds. The message in each frame keeps the line busy
        // without being the reply, so the wait has to end although the server is not silent.
        for (float seconds = 0; seconds <= S02_NETWORK_OBJECT::LongestWait; seconds += 0.25f) {
            Receive(0);
            RunFrame(0.25f);
        }
    }
    void AskForFriendship() {
        // Picking the other player and tapping only brings up the popup; its OK sends the
        // question.
        hud->UIActorInfo->SetActive_PICK_PlayerActor(other, false);
        hud->UIActorInfo->OnClickFriend();
        screens.popup->OnClickOK();
    }
    void OpenGuild() {
        // Starts from a fresh record, since an earlier row may have filled it.
        Global().mG_GUILD_INFO.Initialize();
        character.mGuildName = "Cranes";
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UI_Guild_New");
        made->Attach(root);
        guild = made->Get<UIGuild_New>();
        guild->Init();
        guild->ActivateUI();
    }
    void LeaveGuild() {
        OpenGuild();
        guild->GuildInfo->GuildInfoTab->OnClick_GuildLeave_Yes();
        // The block must be up now, or finding it gone in the row's close would prove nothing.
        EXPECT_TRUE(guild->Obj_Block->Active());
    }
    void LookForWars() {
        OpenGuild();
        // This has to follow OpenGuild(), which initializes the record, and come before the tap on
        // the tab.
        Global().mG_GUILD_INFO.mWarName[1] = "Foxes";
        guild->GuildInfo->OnClick_WarTab();
        EXPECT_TRUE(guild->Obj_Block->Active());
    }

    Ref<UIGuild_New> guild;
    // The lambdas use members that are declared further down. This works because they run only
    // from the test body, when the whole object exists.
    const std::vector<Window> windows = {
        {"a question to another player", [&] { AskForFriendship(); }, [&] { screens.popup->OnClickCancel(); }},
        {"one that is withdrawn",
         [&] {
             AskForFriendship();
             Receive(65, 0, 10, 11, 21); // it has reached him
             // The popup goes with this tap, so the row has nothing left to close.
             screens.popup->OnClickCancel();
         },
         [] {}},
        {"another player's question",
         [&] {
             Receive(65, 4, 10, 11, 21);
             screens.popup->OnClickOK();
             // A frame of no length: its work gets done while none of the wait is used up.
             RunFrame(0);
         },
         [] {}},
        {"the market",
         [&] {
             const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIMarket_Simple");
             made->Attach(root);
             market = made->Get<UIMarketPage>();
             market->Init();
             market->OpenPage(MARKET_OPENTYPE::NPC);
             Data().mITEM_INFO[0].mEquipInfo = {1, 1}; // nothing, for everybody
             market->BuyTab->Open_BuyPopup({});
             market->BuyTab->BuyPopup->OnclickBuy();
             EXPECT_TRUE(market->Obj_ServerLoading->Active());
         },
         [&] {
             // The cover has to be gone before the page is closed, since afterwards nobody could
             // tell whether it went by itself.
             EXPECT_FALSE(market->Obj_ServerLoading->Active());
             market->ClosePage();
         }},
        {"the shop",
         [&] {
             const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIShop");
             made->Attach(root);
             shop = made->Get<UIShop>();
             shop->Initialize(20);
             // Opening the shop is already a request, so nothing has to be bought for this first
             // wait.
             shop->ActivateUI();
         },
         [&] {
             // Buying is a second wait in the same window, so it is gone through here: choose,
             // buy, let the time pass, then close the popup before the shop.
             shop->OnClickSilverShop();
             shop->OnCurrSelectShopItem(36);
             shop->BuyInfo->Onclick_BuyButton();
             PassWithoutAnswer();
             shop->BuyInfo->Onclick_ClosePopup();
             shop->DeActivateUI();
         }},
        {"the mailbox",
         [&] {
             // The same name as the receiver of the letter, which makes it the player's own.
             character.mAvatarName = "Me";
             auto account = Fresh<G_MEMBER_INFO>();
             MAILBOX_FACTOR& letter = account.mMailboxInfo[0];
             letter.mSender = "[GM_REWARD]";
             letter.mReceiver = "Me";
             // No 32-bit time lies after this one, so the letter cannot seem old.
             letter.mSendTime = std::numeric_limits<int32_t>::max();
             letter.mItemIndex = 2080;
             Receive(128, 0, account);
             const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIMail");
             made->Attach(root);
             mail = made->Get<UIMail>();
             mail->Init();
             // Whatever opening the mailbox asked for runs out here, so the wait that the test
             // sees next belongs to the request for the items.
             PassWithoutAnswer();
             mail->OnClickReceiveAllItems();
         },
         [&] {
             // Nothing was received, so a second tap must send again. The window is then closed
             // with that request still open.
             mail->OnClickReceiveAllItems();
             EXPECT_TRUE(net.mWaitForItemPacket) << "it should ask again";
             mail->OnClickCloseButton();
         }},
        {"a ranked guild",
         [&] {
             ranking = MakeScreen<UIRank_New>("UI_Rank", root);
             ranking->Initialize(20);
             ranking->ActivateUI(Fresh<G_RANK_INFO>());
             // The request goes out first, as part of the argument, and the page is locked only if
             // it could be sent.
             BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, Network().T_GUILD_SEARCH("Foxes", 2, 1) == 1);
             EXPECT_TRUE(ranking->Obj_Lock->Active());
         },
         [&] {
             EXPECT_FALSE(ranking->Obj_Lock->Active());
             ranking->DeActivateUI();
         }},
        {"the guild's page", [&] { LeaveGuild(); }, [&] { EXPECT_FALSE(guild->Obj_Block->Active()); }},
        {"the guild's wars", [&] { LookForWars(); }, [&] { EXPECT_FALSE(guild->Obj_Block->Active()); }},
        {"a guild's powers",
         [&] {
             Global().mG_GUILD_INFO.Initialize();
             Global().mG_GUILD_INFO.mMemberName[0] = "Sohee";
             Global().mG_GUILD_INFO.mMemberRole[0] = 3;
             character.mGuildMemberRole = 1;
             powers = MakeScreen<UIGuildAuthorityPlayerPopup>("UIGuildPlayerAuthorityPopup", root);
             powers->Init("Sohee", {});
             powers->OnClickSetAuthorityAll();
             // The window gets two frames after the tap, 0.4 seconds in all, to send and to put up
             // its block.
             RunFrame(0.3f);
             RunFrame(0.1f);
             EXPECT_TRUE(powers->BlockObj->Active());
         },
         [&] {
             PassWithoutAnswer(); // something else may have been awaited first
             EXPECT_FALSE(powers->BlockObj->Active());
             powers->OnClickCloseButton();
         }},
        {"a call name",
         [&] {
             callName = MakeScreen<UIGuildSubTitleInputPopup>("UIGuildSubTitleInputPopup", root);
             callName->Init({"Sohee", "Mujin"});
             callName->OnClickInputButton();
             RunFrame(0.1f);
             RunFrame(0.1f);
             EXPECT_TRUE(callName->BlockObj->Active());
         },
         [&] {
             // Both names are still unconfirmed when the time is up, and one notice has to list
             // them together.
             EXPECT_THAT(Notices(), testing::Contains("Not confirmed for Sohee, Mujin."));
             EXPECT_FALSE(callName->BlockObj->Active());
             callName->OnClickCloseButton();
         }},
        {"20 days of gold",
         [&] {
             // This comes before Init(), so the window finds the packages already there.
             testworld::GiveGoldPackages(character);
             days = MakeScreen<UIDayAttendance>("UI_DayAttendancePopup", root);
             days->Init();
             days->Confirm();
         },
         [&] { days->ClosePopup(); }},
        {"7 days of gold",
         [&] {
             // Nothing is given here: the character still has what the row above gave him.
             week = MakeScreen<UIDay7AttendancePopup>("UI_Day7AttendancePopup", root);
             week->Init();
             week->OnClickConfirmButton();
         },
         [&] { week->OnClickCloseButton(); }},
        {"a pet that takes in another",
         [&] {
             merging = MakeScreen<UIConsumePetAndAnimalPopup>("UIConsumePetAndAnimalPopup", root);
             merging->Init(ConsumeItemType::PET);
             // The selection is filled by hand with a copy of bag slot 0, so there is something to
             // consume without tapping through a list.
             merging->SelectedConsumeList.push_back({0, 0, CopyOf(character.mInventoryInfo[0])});
             merging->OnClickConsumeAll();
         },
         [&] {
             // Without a reply nothing was consumed, so the selection must still serve for a
             // second attempt.
             merging->OnClickConsumeAll();
             EXPECT_TRUE(net.mWaitForPacketResult) << "it should ask again";
             merging->OnCloseButtonClicked();
         }},
        {"a purchase for money", [] { EXPECT_TRUE(IAPManager::Instance().BuyGoldMoneyForMyCard()); },
         [&] {
             IAPManager::Instance().BuyIAPItem({}); // the shop sells on
             screens.popup->OnClickCancel();
         }},
        {"the death window",
         [&] {
             // Set before the message arrives, so whatever handles it finds a player without life.
             own->AvatarInfo.mLifeInfo[1] = 0;
             Receive(27, 0);
             screens.deadPopup->OnClick_NORMAL_REVIVE();
         },
         [&] {
             EXPECT_TRUE(screens.deadPopup->Object().Active()) << "otherwise there would be no way to revive";
             screens.deadPopup->OnClick_NORMAL_REVIVE();
         }},
    };
    // The windows are kept here because wait opens them and close, a separate call, needs them
    // again.
    Ref<UIMarketPage> market;
    Ref<UIShop> shop;
    Ref<UIMail> mail;
    Ref<UIGuildAuthorityPlayerPopup> powers;
    Ref<UIGuildSubTitleInputPopup> callName;
    Ref<UIDayAttendance> days;
    Ref<UIDay7AttendancePopup> week;
    Ref<UIConsumePetAndAnimalPopup> merging;
    Ref<UIRank_New> ranking;
};

TEST_F(WaitingWindowsTest, CanBeClosedWithoutAReply) {
    // EXPECT lets the other rows run after one has failed, and the trace tells which row it was.
    for (const Window& window : windows) {
        SCOPED_TRACE(window.name);
        window.wait();
        // Without this, a row that asks for nothing would pass. Each kind of request may set a
        // different flag, so one of the four is enough.
        EXPECT_TRUE(net.mWaitForPacketResult || net.mWaitForActionPacket || net.mWaitForItemPacket ||
                    net.mWaitForGoldPacket)
            << "it should wait for something";
        PassWithoutAnswer();
        EXPECT_FALSE(screens.IsActiveSetActiveServerLoadingSequence());
        window.close();
        // Looked at before more time passes: closing has to work at once and not only after
        // another wait.
        EXPECT_FALSE(screens.IsOpenUI());
        PassWithoutAnswer(); // closing may have asked for something
        // Popups that are still up would get in the way of the next row.
        screens.ClearAllPopup();
    }
}

} // namespace
