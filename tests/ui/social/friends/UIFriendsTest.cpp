/*
 * Opens the friend list from the main menu and checks its rows, its buttons and the requests they
 * send. The names live in the character's record by slot, while the window shows them as rows
 * without gaps, so the tests watch that the two numbers are not mixed up. News from the server is
 * fed in with Hear, and Reads and Offers tell what the player would see.
 */
#include "ui/social/friends/UIFriends.h"

#include "core/VDStringTable.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/hud/chat/UIChat.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;

namespace {

constexpr int32_t Community = 38;
enum News : int32_t { Added = 1, Removed = 3, Present = 5 };

class UIFriendsTest : public PlayScreenTest {
protected:
    UIFriendsTest() {
        Enter();
        VDStringTable::RESetup();
        // Slots 2 and 7 become rows 0 and 1. The gap makes a row number that is sent in place of a
        // slot show up.
        character.mFriendInfo[2] = "Sohee";
        character.mFriendInfo[7] = "Yeonhwa";
        hud->UIIngameChat->Initialize(false);
        hud->OpenMainMenu();
        hud->Mainmenu->OpenFriendListPage();
        window = UIController::Find<UIFriends>("UIFriends");
    }
    // Names travel in fields of 21 bytes. Without a zone and a guild, the news tells no more than
    // who is meant.
    void Hear(News news, int32_t slot, const std::string& name, int32_t zone = 0, const std::string& guild = "") {
        Receive(66, news, slot, wire::Put(name, 21), zone, 1, 0, 9, wire::Put(guild, 21), 3, 0);
    }
    // A row that is missing or hidden reads as empty text, so a check for "" also proves that no
    // row is there.
    std::string Reads(int32_t row, const char* label) const {
        const Ref<SceneObject> item = window->Object().FindPath("left/rows/list/" + std::to_string(row));
        return item && item->Active() ? item->FindPath(label)->Get<Label>()->Text() : "";
    }
    bool Offers(const std::string& button) const {
        return window->Object().FindPath("left/" + button)->Get<Button>()->Enabled();
    }
    void TapRow(int32_t row) { window->SetSelectFriendItem(row); }

    Ref<UIFriends> window;
};

TEST_F(UIFriendsTest, ListsTheNamesAndWhatIsKnownOfThem) {
    EXPECT_EQ(Asked(Community), "14 0 0 ");
    EXPECT_EQ(Reads(0, "name") + Reads(1, "name") + Reads(2, "name"), "SoheeYeonhwa");
    EXPECT_EQ(Reads(0, "place"), VDStringTable::Get(100161));
    Hear(Present, 2, "Sohee", 1004, "Tigers");
    EXPECT_EQ(Reads(0, "place"), VDStringTable::Get(740004));
    EXPECT_EQ(Reads(0, "guild"), "Tigers");
    // Slot 0 comes first in the record, yet the new friend is listed last, in row 2, and the rows
    // above keep their places.
    Hear(Added, 0, "Heukryong");
    EXPECT_EQ(character.mFriendInfo[0] + Reads(2, "name"), "HeukryongHeukryong");
    EXPECT_EQ(Reads(2, "place"), VDStringTable::Get(100161)) << "not told yet";
    EXPECT_EQ(Asked(Community), "14 0 0 ") << "where he is";
    // Slots outside the list must be dropped before the record is written; used as an index, they
    // would reach past its end.
    for (const int32_t slot : {-1, 30, 2'000'000'000})
        Hear(Added, slot, "Nobody");
    EXPECT_EQ(std::ranges::count(character.mFriendInfo, "Nobody"), 0);
}

TEST_F(UIFriendsTest, WhispersGoToTheChosenFriend) {
    const UIChat& chat = *UIController::Find<UIChat>("UIChatting");
    window->OnClickWispterFriends();
    EXPECT_FALSE(chat.Object().Visible()) << "none is chosen";
    EXPECT_FALSE(Offers("whisper"));
    window->SetSelectFriendItem(1);
    EXPECT_TRUE(Offers("whisper"));
    window->OnClickWispterFriends();
    EXPECT_TRUE(chat.Object().Visible());
    EXPECT_EQ(chat.InputNickName->Value(), "Yeonhwa");
    EXPECT_FALSE(window->Object().Visible()) << "it would cover the chat";
}

TEST_F(UIFriendsTest, OnlyAChosenFriendIsRemoved) {
    // Takes away the request sent on opening, so that the next check sees just what the press
    // causes.
    Asked(0);
    window->OnClickRemoveFriends();
    EXPECT_EQ(Asked(Community), "") << "none is chosen";
    TapRow(1);
    window->OnClickRemoveFriends();
    // Row 1 is slot 7, and the slot is what has to be sent.
    EXPECT_EQ(Asked(Community), "13 7 0 ");
    Hear(Removed, 7, "Yeonhwa");
    EXPECT_EQ(character.mFriendInfo[7] + Reads(1, "name"), "");
    // The choice ends with the friend, so a second press has nobody to remove and sends nothing.
    EXPECT_FALSE(Offers("remove"));
    window->OnClickRemoveFriends();
    EXPECT_EQ(Asked(Community), "");
    Hear(Removed, 2, "Sohee");
    EXPECT_TRUE(window->Object().FindPath("left/nobody")->Visible());
}

} // namespace
