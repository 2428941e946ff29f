#include "testworld/Accounts.h"
#include "core/E_LOGIN_TYPE.h"
#include "engine/base/Encoding.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/WireWriter.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <thread>

using namespace testworld;

namespace {

/// A player and, for as long as each visit lasts, the sample world's login.
class AccountsTest : public testing::Test {
protected:
    /// The names in the account's slots, after the creation of another character if one is named.
    std::string Visit(const std::string& account, int32_t slot = 0, const std::string& name = {}) {
        Accounts accounts(folder);
        return VisitIn(accounts, account, slot, name);
    }
    std::string VisitIn(Accounts& accounts, const std::string& account, int32_t slot = 0,
                        const std::string& name = {}) {
        GameServer zone(Role::Zone), game(Role::Game);
        accounts.Serve(game, zone);
        for (bool again : {false, true}) {
            net.Connect_2("127.0.0.1", game.Port());
            net.T_LOAD(1, E_LOGIN_TYPE::E_GUEST, account, "", "");
            AwaitReply();
            if (again || name.empty())
                break;
            net.T_CREATE_AVATAR(slot, name, 2, 1, 3, 4, 1, 0);
            game.TakeRequests(2);
        }
        net.Close();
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
        accounts.AnswerInWorld({*FindRequestKind(Role::Zone, closes), ""});
        if (returns)
            net.T_RESTORE_ACCOUNT(account);
        AwaitReply();
        net.Close();
    }
    void AwaitReply() {
        for (int i = 0; i < 5000 && net.mWaitForPacketResult; ++i) {
            engine::RunFrame(0.001f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    S02_NETWORK_OBJECT& net = Network();
    const std::string folder = testing::TempDir() + "/accounts";
};

TEST_F(AccountsTest, CharactersAreThereAtTheNextVisit) {
    EXPECT_EQ(Visit("me"), ";;;;;;");
    EXPECT_EQ(Visit("me", 2, "Hong"), ";Hong;;;;;");
    EXPECT_EQ(Visit("me", 3, "Hong"), ";Hong;;;;;") << "a name that is taken";
    EXPECT_EQ(Visit("you"), ";;;;;;");
    EXPECT_EQ(Visit("me"), ";Hong;;;;;");
    EXPECT_EQ(Visit("me", 1, "서린"), "Seorin;Hong;;;;;") << "letters that no server can send";
}

TEST_F(AccountsTest, AnIdleWorldOverwritesNothing) {
    {
        Accounts idle(folder);
        VisitIn(idle, "two", 1, "Nari");
        idle.Write(idle.Changes());
        EXPECT_EQ(Visit("two", 2, "Bora"), "Nari;Bora;;;;;") << "in another world";
        EXPECT_EQ(VisitIn(idle, "two"), "Nari;Bora;;;;;");
        Visit("two", 3, "Mina");
    }
    EXPECT_EQ(Visit("two"), "Nari;Bora;Mina;;;;");
}

TEST_F(AccountsTest, WhoPlaysChangesNobodyOfTheSameNameElsewhere) {
    Visit("one", 1, "Nari");
    Accounts accounts(folder);
    VisitIn(accounts, "two", 1, "Nari");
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
    G_AVATAR_INFO traveller = enter("one");
    traveller.mLevel = 50;
    accounts.Remember(traveller);
    EXPECT_EQ(enter("two").mLevel, 1);
    EXPECT_EQ(enter("one").mLevel, 50);
}

TEST_F(AccountsTest, FilesOfEarlierVersionsHoldTheCharactersAlone) {
    Visit("old", 2, "Duri");
    std::string characters;
    wire::WireWriter write(characters);
    for (int slot = 0; slot < 6; ++slot)
        write(Fresh<G_AVATAR_INFO>());
    std::filesystem::resize_file(folder + "/" + engine::Sha256("old"), characters.size());
    EXPECT_EQ(Visit("old"), ";Duri;;;;;");
}

TEST_F(AccountsTest, AClosedAccountCanBeHadBackForAWhile) {
    Visit("gone", 2, "Yun");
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
    for (const char* name : {"Hong", "Kim"}) {
        net.T_CHANGE_NAME(1, name, scroll);
        AwaitReply();
        EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET[0].mAvatarName, "Hong");
    }
    for (const int32_t chosen : {head, head + 1}) {
        net.T_CHANGE_LOOK(1, woman, chosen, face, mirror);
        AwaitReply();
        EXPECT_EQ(net.mG_AVATAR_INFO_FOR_PACKET[0].mHead, head);
    }
    net.Close();
}

} // namespace
