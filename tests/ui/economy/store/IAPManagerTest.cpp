/*
 * Plays purchases of gold from the press on a product to the arrival of the goods, with a payment
 * service that answers on another thread and a game server. The client announces a purchase to the
 * server, lets the service take the payment, and then reports or cancels it; with a further
 * request it asks for whatever is still open. A setting marks an unanswered purchase and outlasts
 * a restart, which is how a payment is found again. Tests move the client on by running frames in
 * Until and compare the requests that the server heard.
 */
#include "ui/economy/store/IAPManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Json.h"
#include "engine/content/Http.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "tests/Notices.h"
#include "tests/world/PlayScene.h"
#include "testworld/World.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/economy/store/UIMCBuillingPopup.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/settings/options/AccountOptionSetting.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <atomic>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <thread>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testworld::PaymentService;

namespace {

constexpr int32_t Announces = 115, Reports = 116, Cancels = 117, AsksForAll = 120;
constexpr int32_t Gold = 36000; // of the product that is bought here

/// A character in the play scene, beside the payment service and a server that delivers.
class IAPManagerTest : public testing::Test {
protected:
    IAPManagerTest() {
        // Only the first equals sign divides an option, so a value may contain others.
        for (const std::string& option : world.StartOptions())
            SetStartOption(option.substr(0, option.find('=')), option.substr(option.find('=') + 1));
        IAPManager::FirstPause = 0.05;
        OfferContent();
        Start();
    }
    ~IAPManagerTest() override {
        // Both values are static and outlast the fixture. The constructor shortens the pause and
        // some tests lower Patience, so they are put back here, which also happens when an
        // assertion ends a test early.
        IAPManager::FirstPause = 10;
        TransferLimits::Patience = 10;
    }

    /// Nothing new: otherwise a box says so in each zone, in place of others.
    static void OfferContent() {
        const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "Android";
        std::filesystem::create_directory(folder);
        std::ofstream(folder / "app_cfg.txt");
    }
    /// Whatever the program did, it has been killed, and starts anew. The character has taken another name.
    void Start() {
        Network().Close();
        world.zone.AwaitRest(); // it reads the tables, which end with the stage
        CloseStage();
        // The manager is a single instance that outlives the stage, so it is reset by hand to
        // stand for a new program. The settings are left alone, and what they hold is all it can
        // know by itself of an earlier purchase.
        IAPManager::Instance().Initialize();
        Enter();
    }
    void Enter() {
        GoToZone(world.zone.Port());
        auto character = Fresh<G_AVATAR_INFO>();
        character.mAvatarName = Format("Buyer {0}", ++starts);
        world.zone.SetAnswer(ZoneEntry, [=](const auto&) { return EntryReply(Fresh<G_WORLD_INFO>(), character); });
        LoadScene("M07_GAME_PLAY");
        ASSERT_TRUE(Until([] { return InGameManager::Instance() && InGameManager::Instance()->inputManager; }));
    }
    static G_AVATAR_INFO& Character() { return Global().mG_AVATAR_INFO[0]; }
    static Ref<UIPopUpCommon> Box() { return UIController::Instance()->popup; }

    static bool Until(const std::function<bool()>& comesTrue) {
        // Real time limits the wait to 30 s, while each frame moves the game by 0.01 s. The short
        // sleep lets the other threads work.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!comesTrue() && std::chrono::steady_clock::now() < end) {
            RunFrame(0.01f);
            std::this_thread::sleep_for(std::chrono::microseconds(300));
        }
        // The condition is asked once more after the loop, so one that uses up what it reads must
        // remember that it was true, as HasAsked does.
        return comesTrue();
    }
    /// Presses the product, then that it really is to be bought.
    static void Buy(int32_t product = 10021, const std::string& channel = "Card") {
        auto shopfactor = Fresh<SHOP_GOLD_FACTOR>();
        shopfactor.mShopIndex = product;
        shopfactor.mPointType = 1;
        shopfactor.mGoldMoney = 4990;
        UIMCBuillingPopup& channels = Create("channels").Add<UIMCBuillingPopup>();
        channels.OpenBuillingSelectPopup(shopfactor);
        Choose(channels, channel);
    }
    static void Choose(UIMCBuillingPopup& channels, const std::string& channel) {
        channels.OnClick_Btn(Create(channel));
        ASSERT_TRUE(Box()) << "the store is closed";
        Box()->OnClickOK();
    }
    /// The requests about purchases, up to now. How often the client asks for all depends on how long things take.
    std::vector<int32_t> Asked() {
        std::vector<int32_t> ids;
        // TakeRequests hands over each request once, so a call whose result is dropped clears what
        // came before. Only neighbouring repeats are merged: 115, 120, 120, 117 becomes 115, 120,
        // 117.
        for (const auto& request : world.zone.TakeRequests())
            if (request.kind.id >= Announces && request.kind.id <= AsksForAll)
                ids.push_back(request.kind.id);
        ids.erase(std::ranges::unique(ids).begin(), ids.end());
        return ids;
    }
    bool HasAsked(int32_t request) {
        bool has = false;
        return Until([&] { return has = has || std::ranges::count(Asked(), request) > 0; });
    }
    /// The server has said that nothing is open, or nothing was ever paid.
    static bool IsSettled() {
        // The key names the account, the server and the character's place, so a purchase left open
        // by another character does not count here.
        return !Settings().Has(Format("IAP_UNANSWERED_{0}_{1}_{2}", Global().mG_ID, Global().SelectRealServerNumber,
                                      UtilitySetting::CURR_AVATAR_INDEX));
    }
    static bool Reads(int32_t text) { return Box() && Box()->LBCenterMsg->Text() == VDStringTable::Get(text); }
    /// In the options: "Missing purchase".
    static void Miss() { Create("options").Add<AccountOptionSetting>().OnClickUnpaidItemRequest(); }

    const ConnectsAtOnce connects;
    int starts = 0;
    std::atomic<int> screens = 0; // of the payment service, and whether the player returns to the first
    std::atomic<bool> returns = false;
    // Declared last and thus destroyed first, while the counters that its answers use still exist.
    testworld::World world{testing::TempDir()};
};

/// What the service's thread hands to the test's.
class Form {
public:
    void Put(const std::string& text) {
        const std::lock_guard lock(mutex);
        kept = text;
    }
    std::string Take() {
        const std::lock_guard lock(mutex);
        return std::exchange(kept, {});
    }

private:
    std::mutex mutex;
    std::string kept;
};

/// The last 64 letters of what the tool prints.
std::string SignatureByOpenssl(const std::string& text) {
    const std::filesystem::path file = std::filesystem::path(testing::TempDir()) / "signed";
    std::ofstream(file, std::ios::binary) << text;
    FILE* tool = popen(("openssl dgst -sha256 -r " + file.string()).c_str(), "r");
    // With -r the tool prints the digest before the file's name, and SHA-256 takes 64 hexadecimal
    // digits.
    std::string printed(64, ' ');
    EXPECT_EQ(std::fread(printed.data(), 1, printed.size(), tool), printed.size());
    pclose(tool);
    return printed;
}

TEST_F(IAPManagerTest, SignsWhatItPosts) {
    SetStartOption("payment.key", "k3y of the test");
    Form posted;
    world.content.SetAnswer("mycard31", [&](const std::string& form) {
        posted.Put(testworld::Unescape(form));
        return "0";
    });
    // A letter beyond ASCII shows whether the signed text and the posted text have the same bytes.
    Global().SocialID = "müller";
    const struct {
        int32_t product;
        const char *channel, *id;
        std::vector<std::string> members;
    } cases[] = {
        {10109, "PonePay", "vardelm_1013", {"müller_0", "area6 ", "vardelm_1013", "4990"}},
        {10014, "Card", "vardelm_1006", {"müller_0", "vardelm_1006", "4990"}}, // its form has no channel
    };
    for (const auto& [product, channel, id, members] : cases) {
        Buy(product, channel);
        std::string data;
        ASSERT_TRUE(Until([&] { return !(data += posted.Take()).empty() && Box(); }));
        ASSERT_TRUE(data.starts_with("_data="));
        const Json form = ParseJson(data.substr(6));
        std::string values, number = form.at("FacTradeSeq");
        // The hash covers all other values joined in the order of the form, with the key at the
        // end. For the card that is SHOP1, the number, 1, müller_0, vardelm_1006, 4990 and
        // TWDFalse.
        for (const auto& [name, value] : form.items())
            if (name != "Hash")
                values += value.get<std::string>();
        std::string expected = "SHOP1" + number + "1";
        for (const std::string& member : members)
            expected += member;
        EXPECT_EQ(values, expected + "TWDFalse");
        EXPECT_EQ(form.at("Hash"), SignatureByOpenssl(values + "k3y of the test"));
        // The last 15 characters differ from purchase to purchase; before them stand the product's
        // name and an underscore.
        EXPECT_EQ(number.substr(0, number.size() - 15), std::string(id) + "_");
        EXPECT_NE(number, IAPManager::GetFacTradeSeq(id));
    }
}

TEST_F(IAPManagerTest, ReportsWhatWasPaid) {
    Buy();
    ASSERT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
    const auto requests = world.zone.TakeRequests();
    const auto report = std::ranges::find(requests, Reports, [](const auto& request) { return request.kind.id; });
    ASSERT_NE(report, requests.end());
    // The report carries the amount of gold at byte 4 and the product's name from byte 8 in a
    // field of 101.
    EXPECT_EQ(report->At<int32_t>(4), Gold);
    EXPECT_EQ(report->TextAt(8, 101), "vardelm_1014");
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Global().mFirstBuyGold[6], 1);
}

/// However the payment goes, and wherever the program is killed: what was paid for arrives once, and then the shop
/// sells on.
TEST_F(IAPManagerTest, DeliversOnceWhateverHappens) {
    const auto paid = [] {
        // Until asks this before each frame, so the flag is up before the client can send its
        // report. The amount below is negative while no paid purchase is held.
        Network().mWaitForGoldPacket = true; // the report cannot go out
        return Global().mBUY_GOLD_MONEY_SIZE() >= 0;
    };
    const auto announced = [&] {
        // The delay leaves 0.3 s between the request and its answer, in which the program is
        // killed; the loop sets it back to 0 after the restart.
        world.zone.Delay(0.3, 0.3); // the reply comes too late
        return Network().mWaitForMyCardInfo;
    };
    const auto reported = [&] {
        world.zone.Delay(0.3, 0.3);
        return Network().mWaitForGoldPacket;
    };
    const struct {
        const char* name;
        PaymentService::Outcome payment;
        int32_t delivered;
        std::vector<int32_t> asked;
        // Left empty in the first five cases, where the program runs on without a restart.
        std::function<bool()> killed; // as soon as this is true
    } cases[] = {
        {"all goes well", PaymentService::Paid, Gold, {Announces, Reports, AsksForAll}},
        {"the player changes his mind", PaymentService::Cancelled, 0, {Announces, Cancels, AsksForAll}},
        {"the service refuses", PaymentService::Refused, 0, {Announces, Cancels, AsksForAll}},
        {"its answer is nonsense", PaymentService::Nonsense, Gold, {Announces, AsksForAll}},
        {"it ends without an answer", PaymentService::Silent, Gold, {Announces, AsksForAll}},
        {"killed while it authorises the payment", PaymentService::Paid, 0, {}, [] { return true; }},
        {"killed when it has", PaymentService::Paid, 0, {}, [] { return IAPManager::Instance().mGET_AUTH_CODE; }},
        {"killed when the server has heard", PaymentService::Paid, 0, {Announces}, announced},
        {"killed while he pays", PaymentService::Silent, Gold, {Announces, AsksForAll}, [] { return !IsSettled(); }},
        {"killed when he has paid", PaymentService::Paid, Gold, {Announces, AsksForAll}, paid},
        {"killed when it has been reported", PaymentService::Paid, Gold, {Announces, Reports, AsksForAll}, reported},
    };
    world.life.Payments().SetCodesLast(0); // what nobody pays is soon forgotten
    int32_t gold = 0;
    for (const auto& [name, payment, delivered, asked, killed] : cases) {
        SCOPED_TRACE(name);
        world.life.Payments().Set(payment);
        Asked();
        Buy();
        if (killed) {
            EXPECT_TRUE(Until(killed));
            Start();
            world.zone.Delay(0, 0);
        }
        std::vector<int32_t> heard;
        // Looks for the expected requests in their order and skips others between them: heard 115,
        // 120, 116, 120 passes for 115, 116, 120. An empty expectation is met at once.
        const auto hasAskedAll = [&] {
            size_t next = 0;
            for (const int32_t request : heard)
                next += next < asked.size() && request == asked[next];
            return next == asked.size();
        };
        // Having asked is not enough: the answer must have come and the mark in the settings must
        // be gone, or the next purchase would be refused.
        EXPECT_TRUE(Until([&] {
            std::ranges::copy(Asked(), std::back_inserter(heard));
            return hasAskedAll() && !Network().mWaitForGoldPacket && IsSettled();
        }));
        std::vector<int32_t> expected = asked;
        for (std::vector<int32_t>* requests : {&heard, &expected})
            std::erase(*requests, AsksForAll); // it is asked as often as it takes, also of the payment before
        // Repeats are merged after 120 is removed, since that can bring two equal requests
        // together: 115, 120, 115 becomes 115.
        heard.erase(std::ranges::unique(heard).begin(), heard.end());
        EXPECT_EQ(heard, expected);

        world.life.Payments().Set(PaymentService::Paid);
        Buy();
        // The total runs through all cases: 72000 after the first, and 108000 after the second,
        // where only the later purchase delivers.
        gold += delivered + Gold;
        // Waiting for at least the total and then comparing exactly catches a payment delivered
        // twice.
        EXPECT_TRUE(Until([&] { return Character().mGoldMoney >= gold && IsSettled(); }));
        EXPECT_EQ(Character().mGoldMoney, gold);
    }
}

TEST_F(IAPManagerTest, NobodyPaysForWhatTheServerDoesNotSell) {
    constexpr int32_t allowed = 183, refused = 1;
    world.zone.SetAnswer(Announces, [=](const auto&) { return testworld::Message(allowed, refused); });
    Buy();
    EXPECT_TRUE(Until([] { return Reads(11041); }));
    EXPECT_FALSE(world.life.Payments().Owes());
    EXPECT_TRUE(IsSettled());
}

/// A screen and a bank may take longer than any server, and nobody pays twice meanwhile.
TEST_F(IAPManagerTest, WhatTheBankConfirmsLateComesByItself) {
    TransferLimits::Patience = 0.1;
    // The screen takes longer than the client's patience of 0.1 s, so the wait must not be bound
    // by it.
    world.life.Payments().Set(PaymentService::Paid, 0.5, 1.5);
    Buy();
    ASSERT_TRUE(Until([] { return Reads(12094); })) << "it has been reported";
    Asked();
    // The box is closed first, so that the same text afterwards can only come from the second
    // attempt.
    UIController::ClosePopup();
    IAPManager::Instance().BuyIAPItem(Fresh<SHOP_GOLD_FACTOR>());
    EXPECT_TRUE(Reads(12094)) << "he pays for nothing else meanwhile";
    // Enter changes the zone without resetting the manager; the gold then comes through a question
    // alone, with no new report.
    Enter();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == Gold && IsSettled(); }));
    EXPECT_THAT(Asked(), ElementsAre(AsksForAll));
    EXPECT_THAT(Notices(), testing::Contains(VDStringTable::Get(11023, Gold))) << "no box takes his press";
    world.life.Payments().Set(PaymentService::Paid);
    Buy();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == 2 * Gold && IsSettled(); })) << "the shop sells on";
}

/// He has paid, and still reads "Thank you".
TEST_F(IAPManagerTest, WhatComesWhileTheScreenIsOpenIsNotReported) {
    // The negative time puts the confirmation 0.5 s before the screen ends, so for that long the
    // gold is there while the purchase still counts as open.
    world.life.Payments().Set(PaymentService::Paid, 0.6, -0.5);
    Buy();
    ASSERT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
    EXPECT_FALSE(IsSettled()) << "the screen is open";
    EXPECT_TRUE(Until(IsSettled));
    EXPECT_THAT(Asked(), ElementsAre(Announces, AsksForAll));
    EXPECT_EQ(Character().mGoldMoney, Gold);
}

TEST_F(IAPManagerTest, APaymentGoesOnInTheNextZone) {
    world.zone.Delay(0.3, 0.3);
    Buy();
    ASSERT_TRUE(Until([] { return Network().mWaitForMyCardInfo; }));
    Enter(); // before the server has allowed it
    world.zone.Delay(0, 0);
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
}

/// The player returns to a payment's screen after another purchase, and the service confirms the money only later.
TEST_F(IAPManagerTest, WhatIsPaidLateArrivesToo) {
    world.content.SetAnswer("payment", [&](const std::string& form) {
        // The counter is raised once, at the start. The first screen waits up to 5000 steps of 1
        // ms or until returns is set; later ones start at 5000 and pay at once.
        for (int i = screens++ == 0 ? 0 : 5000; i < 5000 && !returns; ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return world.life.Payments().Pay(form);
    });
    Buy();
    ASSERT_TRUE(Until([&] { return screens == 1; }));
    Buy();
    ASSERT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
    ASSERT_TRUE(Until([] { return Global().mBUY_GOLD_MONEY_SIZE() < 0 && !Network().mWaitForGoldPacket; }));
    returns = true;
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == 2 * Gold; }));
    ASSERT_TRUE(Until([] { return !Network().mWaitForGoldPacket; }));

    Form unconfirmed;
    world.content.SetAnswer("payment", [&](const std::string& form) {
        // The client reports on this answer although Pay has not been called. The kept form is
        // paid later, so the gold can only come when the restarted client asks.
        unconfirmed.Put(form);
        return R"({"returnCode":"1","payResult":"3"})";
    });
    Asked();
    Buy();
    ASSERT_TRUE(HasAsked(Reports));
    world.life.Payments().Pay(unconfirmed.Take());
    Start();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == 3 * Gold; }));
}

/// Killed before he has paid, he would otherwise read in each zone that the store has not confirmed it.
TEST_F(IAPManagerTest, OnlyWhoAsksHearsThatNothingWasPaid) {
    world.content.SetAnswer(
        "payment", [&](const std::string&) { return ++screens, ""; }, [] { return 100; });
    Buy();
    ASSERT_TRUE(Until([&] { return screens == 1; }));
    Start();
    ASSERT_TRUE(Until([] { return Network().mWaitForGoldPacket; })) << "the client has asked by itself";
    ASSERT_TRUE(Until([] { return !Network().mWaitForGoldPacket; }));
    EXPECT_FALSE(Reads(12094));
    // The same question as before, but now asked by the player, and so the answer is shown.
    Miss();
    EXPECT_TRUE(Until([] { return Reads(12094); }));
}

TEST_F(IAPManagerTest, WhoMissesAPurchaseIsAnswered) {
    constexpr int32_t answer = 122;
    world.zone.DelayMessage(answer, 1);
    Buy();
    ASSERT_TRUE(HasAsked(Reports));
    Start(); // the answer is lost
    ASSERT_TRUE(Until([] { return Network().mWaitForGoldPacket; })) << "the client has asked by itself";
    Network().mWaitForGoldPacket = false; // for which no answer has come
    EXPECT_FALSE(Reads(990474)) << "nobody has asked";
    Miss();
    EXPECT_TRUE(Until([] { return Reads(990474); }));
}

TEST_F(IAPManagerTest, NothingIsPaidThatCannotBeRemembered) {
    namespace files = std::filesystem;
    const files::path settings = Settings().Path(), kept = settings.string() + " kept";
    files::rename(settings, kept);
    // A directory in place of the settings file makes saving fail. The real file waits under
    // another name in the same folder, and remove works later because the directory is still
    // empty.
    files::create_directory(settings); // which no file can replace
    Asked();
    Buy();
    std::vector<int32_t> heard;
    EXPECT_TRUE(Until([&] {
        std::ranges::copy(Asked(), std::back_inserter(heard));
        return heard.size() >= 2 && Box();
    }));
    std::erase(heard, AsksForAll); // which may follow at once
    // The purchase is announced before it is written down, so the failure has to be followed by a
    // cancellation.
    EXPECT_THAT(heard, ElementsAre(Announces, Cancels));
    EXPECT_FALSE(world.life.Payments().Owes());
    files::remove(settings);
    files::rename(kept, settings);
    Buy();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
}

TEST_F(IAPManagerTest, WhatSettlesNothingDoesNotEndAPayment) {
    world.content.SetAnswer("payment", [&](const std::string& form) {
        // The payment goes through, but the answer neither confirms nor denies it; only the server
        // can then tell.
        world.life.Payments().Pay(form);
        return "{}";
    });
    Buy();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
    EXPECT_THAT(Asked(), ElementsAre(Announces, AsksForAll)) << "nothing is cancelled";

    std::atomic<int> questions = 0;
    world.zone.SetAnswer(AsksForAll, [&](const auto&) {
        ++questions;
        return testworld::Message(122, int32_t(1), int32_t(7), int32_t(0), wire::Put("", 101));
    });
    Miss();
    EXPECT_TRUE(Until([] { return Reads(12094); }));
    // Until serves as a clock here and its result does not matter. Equal pauses of 0.05 s would
    // give about 20 questions in this second, so fewer than 10 means that the pauses grow.
    const double end = RealTime() + 1;
    Until([=] { return RealTime() > end; });
    EXPECT_LT(questions, 10);
}

TEST_F(IAPManagerTest, ALimitedOfferCostsItsOwnPrice) {
    Data().mSHOP_GUERILLA_DATA[4] = {.mIndex = 4,
                                     .mPointType = 1,
                                     .mSort = 5,
                                     .mItemIndex = 2004,
                                     .mBuyCount = 5,
                                     .mBuyCost = 60,
                                     .GoogleStore_ProductID = "offer_4",
                                     .MyCard_ProductID = "offer_4"};
    // The old price is put there to show that the report takes the offer's 60 and not what an
    // earlier purchase left.
    IAPManager::Instance().CurrShopfactor.mGoldMoney = 4990; // of something else, before
    Global().SetGuerillaShopActive(true);
    UIMCBuillingPopup& channels = Create("channels").Add<UIMCBuillingPopup>();
    channels.OpenBuillingSelectPopup(ShopItem_Info{.ShopIndex = 4, .PointType = 1, .Money = 60});
    world.zone.SetAnswer(Reports, [](const auto&) {
        return testworld::Message(122, int32_t(5), int32_t(1), int32_t(0), wire::Put("", 101));
    });
    Choose(channels, "Card");
    std::vector<testworld::GameServer::Request> reports;
    ASSERT_TRUE(Until([&] {
        for (const auto& request : world.zone.TakeRequests())
            if (request.kind.id == Reports)
                reports.push_back(request);
        return !reports.empty() && !Network().mWaitForGoldPacket;
    }));
    EXPECT_EQ(reports[0].At<int32_t>(4), 0);
    EXPECT_EQ(reports[0].TextAt(8, 101), "offer_4");
    EXPECT_EQ(reports[0].TextAt(776, 51), "60");
    EXPECT_TRUE(Reads(11038)) << "the server has refused it";
    EXPECT_TRUE(Until(IsSettled)) << "the store sells on";
}

TEST_F(IAPManagerTest, WhereNobodyCanPayNothingIsSold) {
    SetStartOption("payment.screen", "");
    Buy();
    ASSERT_TRUE(Until([] { return Box() != nullptr; }));
    EXPECT_EQ(Box()->LBCenterMsg->Text(), VDStringTable::Get(11039));
    EXPECT_THAT(Asked(), testing::IsEmpty());
}

TEST_F(IAPManagerTest, ASilentServiceIsGivenUp) {
    world.content.SetTrouble("mycard31", {.stopAfter = 0, .silent = true});
    // The service never answers, so only this limit ends the wait; it is raised again before the
    // second purchase.
    TransferLimits::Patience = 0.2;
    Buy();
    EXPECT_TRUE(UIController::Instance()->IsActiveSetActiveServerLoadingSequence());
    EXPECT_TRUE(Until([] { return Box() && !UIController::Instance()->IsActiveSetActiveServerLoadingSequence(); }));
    TransferLimits::Patience = 10;
    world.content.SetTrouble("mycard31", {});
    Buy();
    EXPECT_TRUE(Until([] { return Character().mGoldMoney == Gold; }));
}

TEST_F(IAPManagerTest, ThePhonesStoreKeepsWhatIsNotDelivered) {
    StoreListener& store = IAPManager::Instance();
    // The receipt is JSON within JSON: Payload is a text that holds an object, whose json member
    // is again a text with the purchase token.
    const std::string receipt = Json{{"Payload", Json{{"json", R"({"purchaseToken":"t1"})"}}.dump()}}.dump();
    // Bought returns false for all three, so the phone's store keeps them; the last is still taken
    // up as 550 gold with its token. It stands last because what it leaves would spoil the -1 and
    // the empty token expected of the others.
    const struct {
        StoreProduct product;
        int32_t gold;
        const char* token;
    } cases[] = {
        {{"vardelm_1012", "", receipt}, -1, ""}, // not sold there
        {{"vardelm_1001", "", "{}"}, -1, ""},
        {{"vardelm_1001", "", receipt}, 550, "t1"},
    };
    for (const auto& [product, gold, token] : cases) {
        EXPECT_FALSE(store.Bought(product));
        EXPECT_EQ(Global().mBUY_GOLD_MONEY_SIZE(), gold);
        EXPECT_EQ(Global().mBUY_PURCHASE_TOKEN(), token);
    }
}

} // namespace
