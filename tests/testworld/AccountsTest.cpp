/*
 * Plays whole visits against the accounts of the sample world, with the real network object as
 * client and local game and zone servers as the other side. A visit signs in, perhaps creates a
 * character, and reports the names it was sent. Accounts keeps its files in one folder, so a test
 * can end one world and start another on the same files, or damage, block and copy them in
 * between. The later tests add payments, travelling between zones and files in older forms.
 * Replies arrive while frames run, so a test has to wait for each one before it looks at the
 * result.
 */
#include "testworld/Accounts.h"
#include "core/E_LOGIN_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Encoding.h"
#include "engine/base/Files.h"
#include "engine/content/Http.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/WireWriter.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "testworld/World.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommonMsg2.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include <atomic>
#include <filesystem>
#include <thread>

using namespace testworld;

namespace {

/// A player and, for as long as each visit lasts, the sample world's login.
class AccountsTest : public testing::Test {
protected:
    /// The names in the account's slots, after the creation of another character if one is named; "refused" for who is
    /// not let in.
    std::string Visit(const std::string& account, int32_t slot = 0, const std::string& name = {}) {
        // The accounts live for this one visit, so whatever a later visit sees must have come
        // through the files.
        Accounts accounts(folder);
        return VisitIn(accounts, account, slot, name);
    }
    std::string VisitIn(Accounts& accounts, const std::string& account, int32_t slot = 0,
                        const std::string& name = {}) {
        GameServer zone(Role::Zone), game(Role::Game);
        accounts.Serve(game, zone);
        // The first round signs in and creates the character, the second signs in again to see
        // what was really kept. Without a name, or when the server has hung up, the first round is
        // the last.
        for (bool again : {false, true}) {
            net.Connect_2("127.0.0.1", game.Port());
            net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, account, "", "");
            AwaitReply();
            if (again || name.empty() || !net.Connected())
                break;
            net.T_CREATE_AVATAR(slot, name, 2, 1, 3, 4, 1, 0);
            // No reply is awaited for the creation. Taking both requests, the sign-in and the
            // creation, makes sure that the server has them before the next round connects anew.
            game.TakeRequests(2);
        }
        if (!net.Connected())
            return "refused";
        net.Close();
        // Each slot adds a semicolon even when it is empty, so six empty slots read ";;;;;;" and a
        // name in slot 2 reads ";Hong;;;;;". Slots count from 1.
        std::string names;
        for (const G_AVATAR_INFO& character : net.mG_AVATAR_INFO_FOR_PACKET)
            names += character.mAvatarName + ";";
        return names;
    }
    /// Closes the account, and perhaps wants it back.
    void Leave(const std::string& account, bool returns) {
        constexpr int32_t closes = 150;
        Accounts accounts(folder);
        GameServer zone(Role::Zone), game(Role::Game);
        accounts.Serve(game, zone);
        net.Connect_2("127.0.0.1", game.Port());
        net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, account, "", "");
        AwaitReply();
        // The closing is handed straight to the accounts, not sent over the network; it concerns
        // the account that has just signed in.
        accounts.AnswerInWorld({*FindRequestKind(Role::Zone, closes), ""});
        if (returns)
            net.T_RESTORE_ACCOUNT(account);
        AwaitReply();
        net.Close();
    }
    void SignInAndTravel(GameServer& game) {
        net.Connect_2("127.0.0.1", game.Port());
        net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, "sample", "", "");
        AwaitReply();
        net.T_ZONE_1(1, 0, 0);
        AwaitReply();
    }
    static std::string Authorise(PaymentService& payments) {
        // The hash covers the product name followed directly by the service's own key, so it has
        // to be made anew for each service.
        const std::string product = "vardelm_1014", hash = engine::Sha256(product + payments.Key());
        return payments.Authorise("_data=" + nlohmann::json{{"ProductName", product}, {"Hash", hash}}.dump());
    }
    void AwaitReply() {
        // Gives up after 5000 rounds, at least five seconds, without saying so; a caller that
        // cares has to look at the connection or at the result. The frames must run, or the
        // waiting would never end early.
        for (int i = 0; i < 5000 && net.mWaitForPacketResult; ++i) {
            engine::RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    static bool IsTold(const std::string& news) {
        const auto says = [&](const std::string& notice) { return notice.find(news) != notice.npos; };
        // Looks before it runs a frame, so news that is already there is found at once, and news
        // that never comes costs 5000 rounds.
        for (int i = 0; i < 5000; ++i) {
            if (std::ranges::any_of(Notices(), says))
                return true;
            engine::RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return false;
    }

    /// The result.
    static int32_t Link(Accounts& accounts, const std::string& name) {
        constexpr int32_t links = 112;
        std::string request;
        wire::WireWriter write(request);
        write(links), write(int32_t(1)), write(wire::Put(name, 101)), write(wire::Put("", 101));
        const std::string reply = accounts.AnswerInWorld({*FindRequestKind(Role::Zone, links), request});
        int32_t result;
        std::memcpy(&result, reply.data() + 8, sizeof result);
        return result;
    }

    // The file is named by the hash of the account, so a name may hold characters that no file
    // name could.
    std::string FileOf(const std::string& account) const { return folder + "/" + engine::Sha256(account); }

    S02_NETWORK_OBJECT& net = Network();
    const std::string folder = testing::TempDir() + "/accounts";
};

TEST_F(AccountsTest, CharactersAreThereAtTheNextVisit) {
    EXPECT_EQ(Visit("me"), ";;;;;;");
    EXPECT_EQ(Visit("me", 2, "Hong"), ";Hong;;;;;");
    // A refused name leaves slot 3 empty and the rest as it was. "Hong" and "hong" are both taken,
    // since case makes no difference.
    for (const char* taken : {"Hong", "hong", "백호", "보라", "하늘", "Narae"})
        EXPECT_EQ(Visit("me", 3, taken), ";Hong;;;;;") << taken;
    EXPECT_EQ(Visit("you"), ";;;;;;");
    EXPECT_EQ(Visit("me"), ";Hong;;;;;");
    EXPECT_EQ(Visit("me", 1, "서린"), "Seorin;Hong;;;;;") << "letters that no server can send";
}

TEST_F(AccountsTest, OneWorldAtATimePlaysAnAccount) {
    {
        Accounts first(folder);
        VisitIn(first, "two", 1, "Nabi");
        // Changes collects what is new and Write puts it into the files. The second call of
        // Changes still does not let the account go, as its player was there a moment ago.
        first.Write(first.Changes());
        first.Changes();
        EXPECT_EQ(Visit("two"), "refused") << "although nobody is there just now";
        EXPECT_EQ(Visit("other"), ";;;;;;");
        EXPECT_EQ(VisitIn(first, "two"), "Nabi;;;;;;");
        VisitIn(first, "three");
        first.Changes(); // lets go whom nobody plays any more
        EXPECT_EQ(Visit("two", 2, "Byeol"), "Nabi;Byeol;;;;;");
        // The first world let the account go and must read it again: had it kept its old copy,
        // Byeol, created elsewhere meanwhile, would be missing.
        EXPECT_EQ(VisitIn(first, "two"), "Nabi;Byeol;;;;;");
    }
    // The first world has ended with the block above, and with it its hold on the account.
    EXPECT_EQ(Visit("two", 3, "Mina"), "Nabi;Byeol;Mina;;;;");
}

/// A folder stands where a file is to be read, locked or written: nobody can, whoever he is.
TEST_F(AccountsTest, WhatCannotBeReadOrLockedIsLeftAlone) {
    namespace fs = std::filesystem;
    const std::string file = FileOf("me"), lock = file + ".lock", away = folder + "-away";
    Visit("me", 2, "Hong");
    // Each round moves one thing away, puts something of the wrong sort in its place, and puts it
    // back afterwards. The folder itself is replaced by a plain file, the two files by folders.
    for (const std::string& kept : {file, lock, folder}) {
        fs::rename(kept, away);
        kept == folder ? engine::WriteFile(kept, "no folder") : void(fs::create_directory(kept));
        EXPECT_EQ(Visit("me", 1, "Nabi"), "refused") << kept;
        // Removing works only on an empty folder, so this also shows that nothing was put inside.
        // It has to succeed, or the original could not be moved back and the later rounds would
        // mean nothing.
        ASSERT_TRUE(fs::remove(kept)) << "it is as it was";
        fs::rename(away, kept);
        EXPECT_EQ(Visit("me"), ";Hong;;;;;") << kept;
    }
}

TEST_F(AccountsTest, ADamagedFileThatCannotBeKeptStays) {
    const std::string file = FileOf("me");
    Visit("me", 2, "Hong");
    const std::string whole = engine::ReadFile(file).value(), damaged = whole.substr(0, whole.size() / 2);
    engine::WriteFile(file, damaged);
    // A damaged file is put aside under a name with the current second, and written under ".new"
    // first. Which second the visit will fall in is unknown, so the next sixty are all blocked,
    // with folders that are not empty and so cannot simply be replaced.
    for (time_t second = std::time(nullptr), last = second + 60; second < last; ++second)
        std::filesystem::create_directories(file + ".damaged-" + std::to_string(second) + ".new/full");
    EXPECT_EQ(Visit("me"), "refused");
    // Without a copy set aside, the damaged file is the last trace of the characters and must not
    // be overwritten.
    EXPECT_EQ(engine::ReadFile(file), damaged);
}

/// Whatever ends the world once he has heard of it, or before.
TEST_F(AccountsTest, ALinkedAccountIsNeverNowhere) {
    constexpr int32_t linked = 0, failed = 1, taken = 100;
    const std::string name = "me@home", obstacle = FileOf(name) + ".new/full";
    Accounts accounts(folder);
    VisitIn(accounts, "guest", 1, "Nabi");
    // The guest must be in the files before linking, because the copy taken below is to show what
    // a sudden end would leave.
    accounts.Write(accounts.Changes());
    std::filesystem::create_directories(obstacle);
    // An account that was visited but has no character does not count as taken; the link further
    // down still succeeds.
    VisitIn(accounts, name); // looks in, and makes no hero
    VisitIn(accounts, "guest");
    EXPECT_EQ(Link(accounts, name), failed);
    // A failed link has to leave the guest everything he had.
    EXPECT_EQ(VisitIn(accounts, "guest"), "Nabi;;;;;;");
    std::filesystem::remove_all(FileOf(name) + ".new");
    EXPECT_EQ(Link(accounts, name), linked);
    const std::string killedNow = folder + "-killed";
    // Taken after the link was confirmed and before the changes are written, this copy is what a
    // world killed at that moment leaves behind.
    std::filesystem::copy(folder, killedNow);
    accounts.Write(accounts.Changes());
    EXPECT_FALSE(std::filesystem::exists(FileOf("guest")));
    EXPECT_EQ(Link(accounts, name), taken);

    Accounts next(killedNow);
    // For that moment the hero may be found under both names, which is better than under neither:
    // the guest's file goes only once the new one is there.
    for (const std::string& either : {name, std::string("guest")})
        EXPECT_EQ(VisitIn(next, either), "Nabi;;;;;;") << either;
}

TEST_F(AccountsTest, ADamagedFileIsKeptBesideWhatCanBeRead) {
    const std::string file = FileOf("old"), half = "\xa1\x61"; // the beginning of a world
    std::string sound, world;
    nlohmann::json::to_cbor({{"lastOffer", 7}}, sound);
    nlohmann::json::to_cbor({{"lastOffer", 7}, {"guilds", {nlohmann::json::binary({1, 2})}}}, world);
    // Three kinds of damage: no extra bytes means that the file is cut in half, the second adds an
    // unfinished world, and the third a world whose guilds cannot be read. Of the last, the
    // readable lastOffer has to survive, so the mended file ends with sound.
    for (const auto& [damage, rest] : {std::pair(std::string(), std::string()), {half, ""}, {world, sound}}) {
        // Starting from an empty folder keeps the copies of earlier rounds out of the count below.
        std::filesystem::remove_all(folder);
        Visit("old", 1, "Duri");
        const std::string whole = engine::ReadFile(file).value(),
                          damaged = damage.empty() ? whole.substr(0, whole.size() / 2) : whole + damage;
        engine::WriteFile(file, damaged);
        EXPECT_EQ(Visit("old"), "Duri;;;;;;");
        EXPECT_NE(engine::ReadFile(file), damaged);
        EXPECT_TRUE(engine::ReadFile(file)->ends_with(rest));
        // The copy is recognised by its content and not by its name, and there must be exactly
        // one, byte for byte the damaged file.
        const auto isAside = [&](const auto& other) { return engine::ReadFile(other.path()) == damaged; };
        EXPECT_EQ(std::ranges::count_if(std::filesystem::directory_iterator(folder), isAside), 1);
    }
}

TEST_F(AccountsTest, WhoPlaysChangesNobodyOfTheSameNameElsewhere) {
    // This visit has its own accounts, which are gone before the next ones begin. Those have not
    // met this Nabi, and so allow a second one.
    Visit("one", 1, "Nabi");
    Accounts accounts(folder);
    VisitIn(accounts, "two", 1, "Nabi");
    GameServer zone(Role::Zone), game(Role::Game);
    accounts.Serve(game, zone);
    const auto enter = [&](const char* account) {
        net.Connect_2("127.0.0.1", game.Port());
        net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, account, "", "");
        AwaitReply();
        net.T_ZONE_1(1, 0, 0);
        AwaitReply();
        net.Close();
        return accounts.Traveller();
    };
    enter("two");
    // The lambda returns a copy, so the new level changes nothing in the accounts until Remember
    // is called. As "one" entered last, the level must go to that account: "two" stays at 1,
    // though its hero has the same name.
    G_AVATAR_INFO traveller = enter("one");
    traveller.mLevel = 50;
    accounts.Remember(traveller);
    EXPECT_EQ(enter("two").mLevel, 1);
    EXPECT_EQ(enter("one").mLevel, 50);
}

TEST_F(AccountsTest, PaymentsThatBeginWhileHeEntersAZoneAreKept) {
    OpenSampleBundles();
    Data().LoadCsvData();
    Accounts accounts(folder);
    GameServer zone(Role::Zone), game(Role::Game);
    ZoneLife life(zone, accounts);
    accounts.Serve(game, zone);
    SignInAndTravel(game);
    net.Connect_2("127.0.0.1", zone.Port());
    const auto enter = [&] {
        net.T_ZONE_2("sample");
        AwaitReply();
    };
    enter();
    // The buyer's thread goes on until this turns false. It is atomic because two threads use it
    // at once; begun needs no such care, since it is read only after the join.
    std::atomic<bool> travels = true;
    size_t begun = 0;
    std::thread buyer([&] {
        for (; travels; ++begun)
            Authorise(life.Payments());
    });
    for (int journeys = 0; journeys < 10; ++journeys)
        enter();
    travels = false;
    buyer.join();
    // Each authorised payment must still be open: one that is lost while a zone is entered would
    // make this smaller than begun.
    EXPECT_EQ(life.Payments().Open().size(), begun);
    net.Close();
}

/// Whatever ends the world then, the buyer gets what he has paid for.
TEST_F(AccountsTest, APaymentIsWrittenDownBeforeTheBuyerHearsOfIt) {
    OpenSampleBundles();
    Data().LoadCsvData();
    World world(folder, 0, folder);
    SignInAndTravel(world.game);
    net.Connect_2("127.0.0.1", world.zone.Port());
    net.T_ZONE_2("sample");
    AwaitReply();
    const std::string file = FileOf("sample");
    const auto pay = [&](const std::string& code) {
        // Waits without running frames, so the payment has to be answered without the game's own
        // loop.
        const auto paid = engine::PostForm(world.content.Url() + "payment", {{"AuthCode", code}});
        while (!paid->Done())
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        return paid->Body();
    };
    const auto authorise = [&] {
        return nlohmann::json::parse(Authorise(world.life.Payments())).at("AuthCode").get<std::string>();
    };
    const std::string code = authorise();
    EXPECT_NE(pay(code), "cancelled");
    // The answer has only just arrived and the code must already be in the file; no frame and no
    // writing come between the two.
    EXPECT_NE(engine::ReadFile(file).value_or("").find(code), std::string::npos);
    // Handing out empties the list, so the next look below sees only what came after it.
    EXPECT_EQ(world.life.Payments().HandOut("").size(), 1u);

    std::filesystem::create_directories(file + ".new/full"); // where it is written first
    EXPECT_EQ(pay(authorise()), "cancelled") << "nobody would remember it";
    EXPECT_TRUE(world.life.Payments().HandOut("").empty());
    UIController& screens = ShowNotices();
    // The notices need a popup to appear in, otherwise IsTold would wait in vain.
    screens.PopUpCommonMsg2 = engine::Create("news", screens.Object()).Add<UIPopUpCommonMsg2>();
    world.life.Steer("pass 6");
    EXPECT_TRUE(IsTold("Nothing is kept now")) << "or he plays on for nothing";
    std::filesystem::remove_all(file + ".new");
    // Payments are accepted again as soon as the file can be written, before anybody is told so.
    EXPECT_NE(pay(authorise()), "cancelled");
    net.T_ZONE_2("sample"); // he is on a journey just then
    AwaitReply();
    world.life.Steer("pass 6");
    EXPECT_TRUE(IsTold("All is kept again"));
    net.Close();
}

TEST_F(AccountsTest, FilesOfEarlierVersionsHoldTheCharactersAlone) {
    Visit("old", 2, "Duri");
    std::string characters;
    wire::WireWriter write(characters);
    // Six fresh characters take as many bytes as any other six, because the records have a fixed
    // width. Their size therefore marks where the characters end in the file, and cutting there
    // drops everything that follows them.
    for (int slot = 0; slot < 6; ++slot)
        write(Fresh<G_AVATAR_INFO>());
    std::filesystem::resize_file(FileOf("old"), characters.size());
    EXPECT_EQ(Visit("old"), ";Duri;;;;;");
}

TEST_F(AccountsTest, WhatHeroesOfEarlierVersionsBoughtServesThem) {
    constexpr int32_t clasp = 6500, place = 3, bagSlot = 5, jewel = 2167, fox = 1012, critical = 9999, horse = 2601,
                      lastStage = 3, coat = 6001, cap = 4017, sword = 11102;
    auto buyer = Fresh<G_AVATAR_INFO>();
    buyer.mAvatarName = "Duri";
    // A clasp in the bag is expected to move to its place in the second equipment, leaving its bag
    // slot empty.
    buyer.mInventoryInfo[bagSlot].mIndex = clasp;
    buyer.mInventoryInfo[0].mIndex = jewel; // as the guild's shop sold it
    buyer.mInventoryInfo[1].mIndex = cap;
    buyer.mInventoryInfo[1].mSocketInfo = {4, 5, 0, 0, 0}; // life twice, of which one counts
    // Only the sword at 30 is to lose its safe number; the one at 60 keeps its 9.
    for (const auto& [slot, improve] : {std::pair{3, 30}, {4, 60}}) {
        ITEM_FACTOR& piece = buyer.mInventoryInfo[slot];
        piece.mIndex = sword, piece.mImprove = improve, piece.mImproveSafeNum = 9;
    }
    buyer.mEquipInfo[0].mIndex = fox;
    buyer.mEquipInfo[9].mIndex = coat;
    // One animal is worn and one lies in the bag, since both have to be brought back from 5 to the
    // last stage, 3.
    for (ITEM_FACTOR* const animal : {&buyer.mEquipInfo[7], &buyer.mInventoryInfo[2]}) {
        animal->mIndex = horse;
        animal->mImprove = 5; // as the barterer gave it
    }
    buyer.mEquipInfo[0].mSocketInfo = {jewel, 1008, 2, critical, 3};
    std::string characters;
    wire::WireWriter write(characters);
    write(buyer);
    for (int slot = 1; slot < 6; ++slot)
        write(Fresh<G_AVATAR_INFO>());
    // No accounts have been opened in this test yet, so nobody else has made the folder.
    std::filesystem::create_directories(folder);
    engine::WriteFile(FileOf("old"), characters);
    EXPECT_EQ(Visit("old"), "Duri;;;;;;");
    // Read from what the server sent and not from the file, so the mending is checked as the
    // player sees it.
    const auto& heroes = net.mG_AVATAR_INFO_FOR_PACKET;
    EXPECT_EQ(heroes[0].mEquipInfo_2[place].mIndex, clasp);
    EXPECT_EQ(heroes[0].mInventoryInfo[bagSlot].mIndex, 0);
    EXPECT_EQ(heroes[1].mEquipInfo_2[place].mIndex, 0) << "nobody is there";
    const auto holds = [](const ITEM_FACTOR& item, const std::vector<int32_t>& jewels) {
        return std::ranges::equal(item.mSocketInfo, jewels);
    };
    // The jewel from the shop came without any values and is given them, while the sockets of the
    // worn fox keep theirs and only 1008 turns into critical.
    EXPECT_TRUE(holds(heroes[0].mInventoryInfo[0], {0, critical, 1, critical, 1}));
    EXPECT_TRUE(holds(heroes[0].mInventoryInfo[1], {4, 6, 0, 0, 0}));
    EXPECT_TRUE(holds(heroes[0].mEquipInfo[0], {jewel, critical, 2, critical, 3}));
    EXPECT_EQ(heroes[0].mInventoryInfo[3].mImproveSafeNum, 0) << "it was lowered, and can be enhanced again";
    EXPECT_EQ(heroes[0].mInventoryInfo[4].mImproveSafeNum, 9);
    EXPECT_EQ(heroes[0].mEquipInfo[7].mImprove, lastStage) << "it grows again";
    EXPECT_EQ(heroes[0].mInventoryInfo[2].mImprove, lastStage);
    EXPECT_NE(heroes[0].mEquipInfo[9].mExperience, 0) << "the tailor can make more of it";
}

TEST_F(AccountsTest, AClosedAccountCanBeHadBackForAWhile) {
    Visit("gone", 2, "Yun");
    // He closes the account and takes it back at once; below he only signs in again, which has to
    // bring the character back as well.
    Leave("gone", true);
    EXPECT_EQ(Visit("gone"), ";Yun;;;;;");
    Leave("gone", false);
    EXPECT_EQ(Visit("gone"), ";Yun;;;;;") << "in the world's next life, too";
}

TEST_F(AccountsTest, ANewNameAndANewLookTakeWhatTheyCost) {
    constexpr int32_t scroll = 1117, mirror = 1116, woman = 2, head = 3, face = 4;
    Visit("vain", 1, "Yun");
    Accounts accounts(folder);
    GameServer zone(Role::Zone), game(Role::Game);
    accounts.Serve(game, zone);
    net.Connect_2("127.0.0.1", game.Port());
    net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, "vain", "", "");
    AwaitReply();
    // Narae is refused and costs nothing, or the next change could not be paid. Yun may become
    // YUN, as a name is not taken by its own bearer, and that uses up the scroll, so Kim comes too
    // late.
    for (const auto& [name, kept] : {std::pair("Narae", "Yun"), {"YUN", "YUN"}, {"Kim", "YUN"}}) {
        net.T_CHANGE_NAME(1, name, scroll);
        AwaitReply();
        EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET[0].mAvatarName, kept);
    }
    // The mirror serves once: the second round asks for head 4, and the head stays at 3.
    for (const int32_t chosen : {head, head + 1}) {
        net.T_CHANGE_LOOK(1, woman, chosen, face, mirror);
        AwaitReply();
        EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET[0].mHead, head);
    }
    net.Close();
}

} // namespace
