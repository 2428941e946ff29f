/*
 * Checks which of two hot keys the own player would drink from, and when a frame of Logic really
 * does so. The fixture defines five items and puts one of each into the inventory; the tests lay
 * them on the keys with Lay and set life and mana with Have. The first test asks the choosing
 * methods directly, while the second reads at the server which key was pressed.
 */
#include "tests/actors/player/PlayerActorTest.h"

#include "actors/world/BarrierManager.h"
#include "core/E_BATTLE_FIELD_STATE.h"
#include "data/ITEM_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"

using namespace engine;

namespace {

/// The potions that lie on the two hot keys.
class PotionsTest : public PlayerActorTest {
protected:
    PotionsTest() {
        Insert(*own, 2);
        // The record is global and outlives the fixture, so it is cleared before the tests' own
        // values go in.
        character.Initialize();
        // Both thresholds are percentages of the maximum: with 1000 as the maximum, 499 is low
        // enough to drink and 500 is not.
        character.mAutoRecoveryLifeRatio = character.mAutoRecoveryManaRatio = 50;
        const struct {
            int32_t item, kind, amount, price;
        } potions[] = {
            {Life, 2, 100, 10}, {LifePart, 5, 30, 10}, {Mana, 3, 100, 20}, {ManaPart, 4, 30, 10}, {Pill, 1, 5, 1}};
        for (const auto& [item, kind, amount, price] : potions) {
            ITEM_DATA& data = Data().mITEM_INFO[item];
            data.mPotionType = {kind, amount};
            data.mBuyCost = price;
        }
        character.mInventoryInfoSize = 30;
        // Life lands in slot 0, which the last case of the drinking test empties.
        for (int32_t slot = 0; const auto& potion : potions)
            character.mInventoryInfo[slot++] = {.mIndex = potion.item, .mDuplication = 1};
    }
    void Lay(int32_t first, int32_t second) { character.mItemHotkeyInfo = {first, second}; }
    // The first number of each pair is the maximum, the second what is left.
    void Have(int32_t life, int32_t mana) {
        own->AvatarInfo.mLifeInfo = {1000, life};
        own->AvatarInfo.mManaInfo = {1000, mana};
    }

    // The flag means the opposite of what its name suggests: inBarrierUser is true while the
    // player stands outside the circle.
    static void EnterCircle(bool inside) {
        Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
        Global().mG_WORLD_INFO.mBattleRoyalState = int32_t(E_BATTLE_FIELD_STATE::START);
        BarrierManager::Instance().inBarrierUser = !inside;
    }

    enum Item : int32_t { Nothing, Life = 9001, LifePart, Mana, ManaPart, Pill };
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
};

TEST_F(PotionsTest, FindsThePotionToDrink) {
    const struct {
        // The expected numbers are key indexes from 0, or -1 if neither key holds a fitting
        // potion. The cheaper potion wins wherever it lies, so ManaPart at 10 beats Mana at 20. At
        // equal prices the first key wins, as with LifePart and Life.
        int32_t first, second, life, mana;
    } cases[] = {
        {Life, Mana, 0, 1},  {Mana, Life, 1, 0},         {ManaPart, Mana, -1, 0}, {Mana, ManaPart, -1, 1},
        {Mana, Mana, -1, 0}, {Nothing, LifePart, 1, -1}, {Pill, Nothing, -1, -1}, {LifePart, Life, 0, -1},
    };
    for (const auto& [first, second, life, mana] : cases) {
        Lay(first, second);
        EXPECT_EQ(own->GetUseLifePotionSlotIndex(), life) << first << ", " << second;
        EXPECT_EQ(own->GetUseManaPotionSlotIndex(), mana) << first << ", " << second;
        EXPECT_EQ(other->GetUseLifePotionSlotIndex(), -1);
    }
    // ManaPart restores 30 percent of the maximum: 900 + 300 is capped at 1000, and 100 + 300
    // gives 400. Mana adds a flat 100, which makes 200, and index -1 leaves the 100 as it is.
    Lay(ManaPart, Mana);
    Have(1000, 900);
    EXPECT_EQ(own->GetNextManaSize(0), 1000);
    Have(1000, 100);
    EXPECT_EQ(own->GetNextManaSize(0), 400);
    EXPECT_EQ(own->GetNextManaSize(1), 200);
    EXPECT_EQ(own->GetNextManaSize(-1), 100);
}

TEST_F(PotionsTest, DrinksBelowTheChosenPart) {
    constexpr int32_t None = 0;
    const struct {
        const char* when;
        int32_t life, mana;
        std::function<void()> arrange;
        int32_t key; // that was pressed, counted from 1
    } cases[] = {
        {"49.9 percent of life", 499, 1000, [] {}, 1},
        {"half of it", 500, 1000, [] {}, None},
        {"little mana", 1000, 499, [] {}, 2},
        {"little of both: one after the other", 100, 100, [] {}, 1},
        {"the last potion still works", 100, 1000, [&] { own->mPostTimeForLifeCoolTime = 1; }, None},
        {"stunned", 100, 100, [&] { Tell(*own, 32); }, None},
        {"in the air", 100, 100, [&] { Tell(*own, 53); }, None},
        {"potions are banned", 100, 100, [&] { own->AvatarInfo.mSkillBuffInfo(11, 0) = 1; }, None},
        {"those for mana are banned", 1000, 100, [&] { own->manaBanLeft = 1; }, None},
        {"which leaves those for life", 100, 100, [&] { own->manaBanLeft = 1; }, 1},
        {"dead", 0, 100, [] {}, None},
        {"life potions lie on the second key only", 100, 1000, [&] { Lay(Mana, Life); }, 2},
        {"outside a battle field's circle", 100, 1000, [&] { EnterCircle(false); }, None},
        {"back inside", 100, 1000, [&] { EnterCircle(true); }, 1},
        {"the last one has been drunk", 100, 100, [&] { character.mInventoryInfo[0].mIndex = 0; }, 2},
    };
    Connect();
    for (const auto& [when, life, mana, arrange, key] : cases) {
        SCOPED_TRACE(when);
        // These lines undo what earlier cases did to the action, the keys, the amounts, the ban
        // and the cool time. They have to run before arrange, which overrides some of them again.
        // The emptied inventory slot is not restored, so that case has to stay last.
        Insert(*own, 2);
        Lay(Life, Mana);
        Have(life, mana);
        own->AvatarInfo.mSkillBuffInfo(11, 0) = 0;
        own->mPostTimeForLifeCoolTime = -1;
        net.Free(0xff);
        arrange();
        // A frame of no length does not use up the cool time or the ban that a case has just set.
        own->Logic(0);
        const auto requests = Heard();
        // Even when life and mana are both low, one frame sends a single request, and life goes
        // first.
        ASSERT_EQ(requests.size(), key == None ? 0u : 1u);
        if (key != None) {
            EXPECT_EQ(requests[0].kind.id, 16);
            // The request counts keys from 1, while the choosing methods count from 0.
            EXPECT_EQ(requests[0].At<int32_t>(4), key);
        }
    }
}

} // namespace
