/*
 * Checks the server list that follows signing in: which servers get a slot, what load, colour and
 * badge they show, and what entering one does. Each test first sets what the test world will
 * answer, then plays from the logo to the title, signs in as a guest and reads the labels by their
 * paths. The answers must be in place before the program starts, because it asks for them on its
 * way.
 */
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/Sprite.h"
#include "rules/Colours.h"
#include "tests/boot/Player.h"

using namespace engine;

namespace {

class ServerListTest : public Player {
protected:
    LOCATE_INFO Server(int32_t number, int32_t activeState, int32_t players, int32_t limit) {
        LOCATE_INFO server;
        server.mServerNumber = number;
        server.mActiveState = activeState;
        server.mServerIP = "127.0.0.1";
        // The port of the test world's own game server, so that entering a listed server makes a
        // connection that Clients() counts.
        server.mServerPort = world->game.Port();
        server.mPlayerPresentNum = players;
        server.mPlayerLimitNum = limit;
        return server;
    }
    /// Makes the rows of the table of contents what they are here.
    void SetContents(const std::string& rows) {
        // The whole table is replaced, so besides row 24 it holds nothing but the rows given here.
        Offer("bundles/common_csv/COMMON_INFO.CSV",
              "mIndex,mActive,mDetailType,note,mScales,note2,mOptions,note3,note4\r\n24,True,,,6,,,,\r\n" + rows);
    }
    static std::string Row(const std::string& slot) {
        if (!Sees(slot + "/name"))
            return "";
        // Reads gives "nothing" for a hidden label, so the badge is looked for before it is read.
        const std::string badge = Sees(slot + "/badge/text") ? " " + Reads(slot + "/badge/text") : "";
        return Reads(slot + "/name") + " " + Reads(slot + "/state") + badge;
    }
};

TEST_F(ServerListTest, ShowsLoadKindAndBadgeOfEachServer) {
    // Hidden, special and new servers, and the list that has room for both kinds.
    SetContents("1000001,False,,,4,,,,\r\n1000002,True,,,101,,,,\r\n1000004,True,,,2,,,,\r\n2000000,True,,,,,,,\r\n");
    // Loads of 29 and 30 lie on either side of the step from text 100023 to 100024, and 70 already
    // gives 100025. The slots follow the order of sending: servers 3, 1 and 2 take slots 0 to 2,
    // and 101 stands in slot 6. Slot 3 stays empty, as 4 and 5 are left out.
    world->locate.SetServers({Server(4, 2, 1, 100), Server(3, 2, 70, 100), Server(5, 0, 0, 100), Server(1, 2, 29, 100),
                              Server(101, 3, 30, 100), Server(2, 2, 30, 100), Server(102, 1, 0, 0)});
    StartToTitle();
    SignInAsGuest();
    const auto text = [](int32_t id) { return VDStringTable::Get(id); };
    const struct {
        int slot;
        std::string shown;
        Color color;
    } cases[] = {
        {0, text(790003) + " " + text(100025), Colours::Red},
        {1, text(790001) + " " + text(100023), {0, 1, 0}},
        {2, text(790002) + " " + text(100024) + " " + text(12529), Color::Bytes(255, 235, 4)},
        {3, "", {}},
        {6, text(790101) + " " + text(12428), Colours::Red},
    };
    for (const auto& [slot, shown, color] : cases) {
        const std::string path = "**/all servers/server " + std::to_string(slot);
        EXPECT_EQ(Row(path), shown) << slot;
        if (!shown.empty()) {
            EXPECT_EQ(FindPath(path + "/state")->Get<Label>()->Tint(), color) << slot;
        }
    }
}

TEST_F(ServerListTest, RecommendsTheEmptiestAndKeepsTheChoice) {
    world->locate.SetServers({Server(1, 2, 50, 100), Server(2, 2, 10, 100), Server(3, 2, 5, 100)});
    StartToTitle();
    SignInAsGuest();
    const std::string recommended = " " + VDStringTable::Get(12100);
    // Server 3 has the smallest load, 5 of 100, and was sent last, so the badge belongs in slot 2.
    EXPECT_FALSE(Row("**/servers/server 0").ends_with(recommended));
    EXPECT_TRUE(Row("**/servers/server 2").ends_with(recommended));
    Tap("**/servers/server 2");
    EXPECT_EQ(Reads("**/connect/server/name"), VDStringTable::Get(790003));

    world->locate.SetServers({Server(3, 3, 0, 0), Server(1, 2, 50, 100)}); // it has moved, and its state refuses
    StartToTitle();
    SignInAsGuest();
    EXPECT_EQ(Reads("**/connect/server/name"), VDStringTable::Get(790003));
    EXPECT_EQ(Reads("**/connect/server/state"), VDStringTable::Get(100026));
    Tap("**/connect/enter");
    // Some frames must pass, or a request that is wrongly sent would not have gone out yet.
    Wait(0.2f);
    EXPECT_TRUE(world->game.TakeRequests().empty());
    EXPECT_EQ(world->game.Clients(), 0);
}

TEST_F(ServerListTest, ATitleWithoutServersAsksAnew) {
    world->locate.SetServers({Server(1, 0, 0, 0)}); // none is in use
    StartToTitle();
    SignInAsGuest();
    const auto saysSo = [] { return Reads("**/COMMONPanel/front/message") == VDStringTable::Get(100015); };
    EXPECT_TRUE(Until(saysSo));
    // If the first message still stood there, the second wait would end at once and prove nothing.
    Wait(3.1f); // until the line is empty again
    Tap("**/connect/enter");
    EXPECT_TRUE(Until(saysSo));

    world->locate.SetServers({Server(1, 2, 0, 100)});
    Tap("**/connect/enter");
    EXPECT_TRUE(Until([&] { return world->game.Clients() == 1; }));
    EXPECT_EQ(Reads("**/connect/server/name"), VDStringTable::Get(790001));
}

} // namespace
