/*
 * Exercises the three item keys, for life, mana and darts, by taps, holds and messages from the
 * server. The fixture fills the item table, the inventory and the key assignment, lays them on the
 * keys and then enters the zone. Tests change that state, touch a key and compare the request, the
 * notice or the label that results. Code indexes the keys from 0, while the requests and the
 * message that a key was used count them from 1.
 */
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/PotionKind.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/hud/UIInGameUseItem.h"
#include "ui/hud/UIIngamePotionOption.h"

using namespace engine;

namespace {

// A use request carries the key, a set request the key and the item, and a ratios request the life
// and mana percentages.
constexpr int32_t RatiosRequest = 15, UseRequest = 16, SetRequest = 17;

class ItemKeysTest : public PlayScreenTest {
protected:
    ItemKeysTest() {
        const std::pair<int32_t, int32_t> potions[] = {{LifePotion, 2}, {ManaPotion, 4}, {Darts, 21}};
        for (const auto& [item, kind] : potions)
            Data().mITEM_INFO[item].mPotionType = {kind, 10};
        Give(0, LifePotion, 20000);
        Give(1, ManaPotion, 3);
        character.mItemHotkeyInfo = {LifePotion, ManaPotion, Darts};
        // Mana stands at half, so a mana potion helps from the start; life is left full, and tests
        // that drink for life lower it first.
        own->AvatarInfo.mManaInfo = {100, 50};
        Contents().UseBulletPotion = true;
        // Puts the assigned items and their amounts on the keys, so everything above has to be
        // filled in before it.
        hud->UIUseItem->InitializeSetData();
        Enter();
    }
    std::string AmountOn(int32_t key) const { return hud->UIUseItem->ItemHotkeyBtns[key]->ItemCntLabel->Text(); }
    UIIngamePotionOption& Popup(int32_t key) const { return *hud->UIUseItem->ItemHotkeyBtns[key]->PotionOption; }

    enum Item : int32_t { LifePotion = 36, ManaPotion = 35, Elixir = 37, Darts = 38 };
};

TEST_F(ItemKeysTest, ATapDrinksWhatHelps) {
    Tap("potions/life");
    EXPECT_EQ(Asked(UseRequest), "") << "in full health";
    own->AvatarInfo.mLifeInfo[1] = 50;
    Tap("potions/life");
    EXPECT_EQ(Asked(UseRequest), "1 ");
    Tap("potions/mana");
    EXPECT_EQ(Asked(UseRequest), "2 ");
    // One second of waiting is left for life: that tap yields the single notice, while the mana
    // tap still sends its request.
    own->mPostTimeForLifeCoolTime = 1;
    Notices();
    Tap("potions/life");
    Tap("potions/mana");
    EXPECT_EQ(Notices().size(), 1) << "only life potions make one wait";
    EXPECT_EQ(Asked(UseRequest), "2 ");
}

TEST_F(ItemKeysTest, WhoHammersOnAPotionDrinksWithEachTap) {
    const Vec2 key = PlaceOf(*hud->Object().FindPath("potions/mana"));
    for (int tap = 0; tap < 3; ++tap) {
        // Tap would wait until a press counts again and hide a lost one. HoldAt does not: 0.1
        // seconds down and 0.1 up make a tap every 0.2 seconds.
        HoldAt(key, 0.1f);
        EXPECT_EQ(Asked(UseRequest), "2 ") << tap;
    }
}

TEST_F(ItemKeysTest, WhoMissesAPotionCanDrinkItAtOnce) {
    const Vec2 key = PlaceOf(*hud->Object().FindPath("potions/mana"));
    Vec2 beside = key;
    // Moves up one unit at a time to the first point that no touch area covers, so the miss is as
    // near to the key as it can be.
    while (engine::TouchedAt(beside))
        beside.y += 1;
    HoldAt(beside, 0.1f);
    HoldAt(key, 0.1f);
    EXPECT_EQ(Asked(UseRequest), "2 ") << beside.y - key.y;
}

TEST_F(ItemKeysTest, AnEmptyKeySaysSo) {
    own->AvatarInfo.mLifeInfo[1] = 50;
    own->mPostTimeForLifeCoolTime = 1; // waiting would not help
    // The key is now both cooling and empty, and the empty stock is what gets reported.
    Give(0, LifePotion, 0);
    Notices();
    Tap("potions/life");
    // Takes the mana potion off its key while three remain in the bag, which gives a different
    // text from a key whose item has run out.
    character.mItemHotkeyInfo[1] = 0;
    hud->UIUseItem->InitializeSetData();
    Tap("potions/mana");
    Tap("potions/darts");
    EXPECT_EQ(Notices(),
              std::vector({VDStringTable::Get(11987), VDStringTable::Get(993682), VDStringTable::Get(11987)}))
        << "he has others for mana";
    EXPECT_EQ(Asked(UseRequest) + Asked(SetRequest), "");
}

TEST_F(ItemKeysTest, TellsWhenNoPotionFollows) {
    // Plays the server's answer that the key was used and returns only the notices it caused.
    const auto drink = [&](int32_t key = 1) {
        const std::string answer = testworld::Message(38, 0, key);
        Notices();
        net.Receive({reinterpret_cast<const uint8_t*>(answer.data()), answer.size()});
        return Notices();
    };
    EXPECT_TRUE(drink().empty());
    Give(0, LifePotion, 0);
    Data().mITEM_INFO[Elixir].mPotionType = {PotionKind::GreatLife, 10};
    Give(2, Elixir, 3);
    EXPECT_TRUE(drink().empty()) << "another follows";
    // An item sold in the gold shop no longer counts as a successor, so the same stock that was
    // enough a moment ago now leads to the notice.
    Data().mGOLDSHOP_DATA[1].mItemIndex = Elixir; // which nothing lays on the key
    EXPECT_EQ(drink(), std::vector{VDStringTable::Get(990855)});
    EXPECT_TRUE(drink(2).empty());
    Give(1, ManaPotion, 0);
    EXPECT_EQ(drink(2), std::vector{VDStringTable::Get(993680)});
}

TEST_F(ItemKeysTest, HoldingOpensTheChoiceAndDrinksNothing) {
    own->AvatarInfo.mLifeInfo[1] = 50;
    character.mAutoRecoveryLifeRatio = 20;
    // 0.4 seconds still drinks, 0.7 opens the choices instead; the limit lies between them.
    Hold("potions/life", 0.4f);
    EXPECT_EQ(Asked(UseRequest), "1 ");
    Hold("potions/life", 0.7f);
    EXPECT_TRUE(Shows("potions/life/choices"));
    EXPECT_EQ(Asked(UseRequest), "");
    Hold("potions/mana", 0.7f);
    EXPECT_FALSE(Shows("potions/mana/choices")) << "one at a time";

    Tap("potions/life/choices/choice 1");
    EXPECT_EQ(Asked(SetRequest), "") << "he has none";
    // Choosing the item that is already on the key takes it off, which is sent as item 0.
    Tap("potions/life/choices/choice 0");
    EXPECT_EQ(Asked(SetRequest), "1 0 ") << "it was on the key";
    // Stands for the server's answer; with the key empty, the same choice now lays item 36 on it.
    character.mItemHotkeyInfo[0] = 0;
    Tap("potions/life/choices/choice 0");
    EXPECT_EQ(Asked(SetRequest), "1 36 ");
    Tap("potions/life/choices/close");
    EXPECT_FALSE(Shows("potions/life/choices"));
    EXPECT_EQ(Asked(RatiosRequest), "20 0 ");

    Hold("potions/darts", 0.7f);
    Tap("potions/darts/choices/choice 7");
    // Choice 7 is item 45, seven after the first darts, 38.
    EXPECT_EQ(Asked(SetRequest), "3 45 ") << "darts need not be there yet";
    Tap("potions/darts/choices/close");
    EXPECT_EQ(Asked(RatiosRequest), "");
}

TEST_F(ItemKeysTest, TheGaugeKeepsWithinItsEnds) {
    character.mAutoRecoveryLifeRatio = 20;
    character.mAutoRecoveryManaRatio = 30;
    const struct {
        float value;
        const char *label, *asked;
    } cases[] = {{0.95f, "90%", "20 90 "}, {0.05f, "10%", "20 10 "}, {0.333f, "34%", "20 34 "}};
    UIIngamePotionOption& popup = Popup(1);
    popup.SetActivate(true);
    popup.ActivateUI();
    EXPECT_EQ(popup.Label_AutoGuage->Text(), "30%");
    // 0.95 and 0.05 are held at 90 and 10, and 0.333 is rounded up from 33.3 to 34. Closing sends
    // both ratios, so the life ratio of 20 goes along unchanged.
    for (const auto& [value, label, asked] : cases) {
        popup.Slider_AutoGuage->SetValue(value);
        EXPECT_EQ(popup.Label_AutoGuage->Text(), label);
        popup.OnClickCloseButton();
        EXPECT_EQ(Asked(RatiosRequest), asked);
    }
}

TEST_F(ItemKeysTest, TellsHowManyAreLeft) {
    EXPECT_EQ(AmountOn(0), "20,000");
    EXPECT_EQ(AmountOn(2), "");
    EXPECT_TRUE(Shows("potions/darts/none"));
    // Reset counts keys from 1 and takes one off: key 2 is mana, whose 3 become 2.
    hud->UIUseItem->Reset(2);
    EXPECT_EQ(AmountOn(1), "2");
    EXPECT_FALSE(Shows("potions/mana/none"));
}

TEST_F(ItemKeysTest, ShowsWhatTheServerSays) {
    constexpr int32_t keyIs = 37, keyUsed = 38, done = 0, refused = 1;
    // A refused use must not take a potion away; only the accepted one below brings 20,000 down to
    // 19,999.
    Receive(keyUsed, refused, 1);
    EXPECT_EQ(AmountOn(0), "20,000");
    Receive(keyUsed, done, 1);
    EXPECT_EQ(AmountOn(0), "19,999");
    EXPECT_TRUE(Shows("potions/life/cooling"));
    EXPECT_EQ(own->mPostTimeForLifeCoolTime, 3);
    Receive(keyUsed, done, 2);
    EXPECT_FALSE(Shows("potions/mana/cooling"));
    Give(4, 39, 77);
    // Unlike the message that a key was used, this one counts from 0, so 2 means the third key.
    Receive(keyIs, 2, 39);
    EXPECT_EQ(AmountOn(2), "77");
}

TEST_F(ItemKeysTest, EachKeyHasABanOfItsOwn) {
    own->AvatarInfo.mLifeInfo[1] = 50;
    const struct {
        int32_t lifeSeconds, manaSeconds;
        // A reference to the timer itself, so that a case can move the time on by assigning to it.
        // A ban on life shares the timer of the ordinary wait for life potions.
        float& left;
        std::string banned, other, asksOther, asksBanned;
    } cases[] = {{0, 2, own->manaBanLeft, "mana", "life", "1 ", "2 "},
                 {2, 0, own->mPostTimeForLifeCoolTime, "life", "mana", "2 ", "1 "}};
    for (const auto& [lifeSeconds, manaSeconds, left, banned, other, asksOther, asksBanned] : cases) {
        SCOPED_TRACE(banned);
        constexpr int32_t ban = 199;
        Receive(ban, lifeSeconds, manaSeconds);
        EXPECT_TRUE(Shows("potions/" + banned + "/lock"));
        Tap("potions/" + banned);
        EXPECT_EQ(Asked(UseRequest), "");
        Tap("potions/" + other);
        EXPECT_EQ(Asked(UseRequest), asksOther);
        left = 1;
        Frames(0.05f);
        // One of two seconds is left, hence a half. The comparison gives index 0 for life and 1
        // for mana.
        EXPECT_FLOAT_EQ(hud->UIUseItem->ItemHotkeyBtns[banned == "mana"]->bgSpr->FillAmount(), 0.5f);
        left = 0;
        Frames(0.05f);
        EXPECT_FALSE(Shows("potions/" + banned + "/lock"));
        EXPECT_FALSE(Shows("potions/" + banned + "/cooling"));
        Tap("potions/" + banned);
        EXPECT_EQ(Asked(UseRequest), asksBanned);
    }
}

} // namespace
