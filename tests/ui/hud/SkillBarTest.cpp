/*
 * Checks how the skill bar picks its four skills from the hotkeys, how its buttons cool down and
 * how a long press offers a replacement. The constructor fills the skill table, tests lay hotkeys
 * for the character and reset the bar, and then they press buttons or call ACT_SKILL_UI and read
 * the buttons back. Changing a skill is a round trip: a tap on the list sends a request, and the
 * bar changes once the answers have come.
 */
#include "engine/ui/Sprite.h"
#include "rules/Fights.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/hud/UIInGameSkill.h"
#include "ui/hud/UISkillHotBtn.h"
#include "ui/hud/UIWeaponSkillList.h"

using namespace engine;

namespace {

constexpr int32_t Guardian = 82, SetRequest = 18;

class SkillBarTest : public PlayScreenTest {
protected:
    SkillBarTest() : bar(*hud->UISkillBtns) {
        const struct {
            int32_t skill, type, kind, weapon;
        } skills[] = {{5, 2, 1, 2},  {7, 2, 2, 2},  {8, 2, 1, 2},  {9, 2, 4, 2},
                      {10, 2, 5, 2}, {11, 2, 2, 1}, {12, 2, 2, 3}, {Guardian, 1, 12, 1}};
        for (const auto& [skill, type, kind, weapon] : skills) {
            SKILL_DATA& data = Data().mSKILL_INFO[skill];
            data.mTypeInfo = {type, kind};
            data.mTribeInfo = {2, weapon};
        }
    }
    // Overwrites the hotkeys from the front and rebuilds the bar. Keys beyond the given ones keep
    // their former values, so a test that lays four leaves the rest as they were.
    void Lay(std::initializer_list<int32_t> keys) {
        std::ranges::copy(keys, character.mSkillHotkeyInfo.begin());
        bar.Reset();
    }
    std::string Cooling() const { // a digit for each button that looks like it
        std::string cooling;
        for (const Ref<UISkillHotBtn>& button : bar.SkillHotBtn)
            cooling += button->SkillDeActiveBgSpr->Object().Active() ? std::to_string(button->currSkillSlotIndex) : "";
        return cooling;
    }

    UIInGameSkill& bar;
};

TEST_F(SkillBarTest, ShowsTheSkillsOfTheWeaponInHand) {
    Lay({7, 8, 10, 11, 5, 0, 1, 9});
    EXPECT_EQ(bar.reservationSkillList, (std::vector<int32_t>{7, 8, 10, 11}));
    character.mWeapon = 2;
    bar.Reset();
    // The second four keys are 5, 0, 1, 9. The third slot keeps 10 from the former list, because 1
    // is a plain attack and does not replace what stands there.
    EXPECT_EQ(bar.reservationSkillList, (std::vector<int32_t>{5, 0, 10, 9})) << "a plain attack changes nothing";
    EXPECT_FALSE(Shows("skills/skill 1/icon"));
    character.mWeapon = 4;
    bar.Reset();
    EXPECT_EQ(bar.reservationSkillList, (std::vector<int32_t>{5, 0, 10, 9}));
}

TEST_F(SkillBarTest, SkillsOfAKindCoolDownTogether) {
    Lay({5, 8, 9, 10});
    bar.ACT_SKILL_UI(9);
    // Kinds 4 and 5, here skills 9 and 10, wait together, and so do 5 and 8 below, both of kind 1.
    EXPECT_EQ(Cooling(), "23");
    Frames(1.1f);
    EXPECT_EQ(Cooling(), "");
    bar.ACT_SKILL_UI(5);
    EXPECT_EQ(Cooling(), "01");

    Lay({5, 0, 9, 10});
    InGameManager::Instance()->RegistCoolTimeSkill({5, 4, 3});
    bar.ACT_SKILL_UI(5);
    Frames(0.05f);
    // The registered cooldown has 3 of its 4 seconds left, and 3 / 4 = 0.75.
    EXPECT_FLOAT_EQ(bar.SkillHotBtn[0]->SkillDeActiveBgSpr->FillAmount(), 0.75f);
    bar.ACT_SKILL_UI(999); // which no table knows
    EXPECT_EQ(Cooling(), "0");
    InGameManager::Instance()->RegistCoolTimeSkill({9, 60, 60});
    Frames(0.05f);
    EXPECT_EQ(Cooling(), "02") << "also when it begins long after the press";
}

TEST_F(SkillBarTest, OnlyTheTouchedOneOfTwoGuardiansWaits) {
    Lay({Guardian, Guardian, 0, 0});
    // Both buttons hold the same skill, so the touch before the call is what tells which of them
    // has to wait.
    Tap("skills/skill 1");
    bar.ACT_SKILL_UI(Guardian);
    EXPECT_EQ(Cooling(), "1");
}

TEST_F(SkillBarTest, HoldingOffersOtherSkills) {
    Enter();
    Lay({5, 8, 9, 10});
    const int32_t learned[] = {5, 7, 11, 12, 9, 7};
    for (int32_t row = 0; const int32_t skill : learned)
        character.mSkillInfo(row++, 0) = skill;
    Hold("skills/skill 2", 1.9f);
    EXPECT_FALSE(bar.WeaponSkillLists->IsActiveState());
    std::vector<int32_t> used;
    InputManager input;
    class Player : public Component {
    public:
        std::vector<int32_t>* used;
        void Use(int32_t skill) { used->push_back(skill); }
    };
    Player& player = Create("player").Add<Player>();
    player.used = &used;
    input.RESERVE_SKILL_SLOT({"On_ACTIVE_SKILL", PCallback(&player, &Player::Use)});
    Hold("skills/skill 2", 2.3f);
    EXPECT_TRUE(used.empty()) << "the long press is over";
    ASSERT_TRUE(bar.WeaponSkillLists->IsActiveState());
    // Of the learned 5, 7, 11, 12, 9, 7, the list drops 12, which is for weapon 3, then 9, which
    // is on the button, and the second 7.
    EXPECT_EQ(bar.WeaponSkillLists->weaponSkillList, (std::vector<int32_t>{5, 7, 11})) << "but for the one on it";

    // Rows count from zero, so row 1 is skill 7.
    Tap("skills/choice/list/rows/view/1");
    EXPECT_EQ(Asked(SetRequest), "3 7 ");
    EXPECT_TRUE(bar.WeaponSkillLists->IsActiveState()) << "until the server has answered";
    Receive(40, 2, 7);
    Receive(41, 0, 3, 7);
    EXPECT_FALSE(bar.WeaponSkillLists->IsActiveState());
    Tap("skills/skill 2");
    EXPECT_EQ(used, std::vector<int32_t>{7});
}

} // namespace
