/*
 * Drives the skill page as a player would, and compares its lists, rows, details and requests with
 * what is expected. The fixture fills the skill table and hangs the page under a character panel.
 * A test writes the character's level, keys and learnt skills first and then calls Open, because
 * choosing a tab builds the list from them. After that it presses rows and keys, or plays the
 * server with Receive. A bare call of Notices drops the messages shown so far.
 */
#include "core/VDStringTable.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/skills/UIQuickSlotManager.h"
#include "ui/contents/skills/UISkillInfo.h"
#include "ui/contents/skills/UISkillItem_New.h"
#include "ui/contents/skills/UISkillScrollView.h"

using namespace engine;

namespace {

constexpr int32_t LearnRequest = 13, KeyRequest = 18;
constexpr int32_t Lock = 4, FastRun = 2, First = 8, Second = 9, Third = 10, WeaponBuff = 11, Guardian = 82,
                  Granted = 143;
using Skills = std::vector<int32_t>;

/// The skill window of the sample content, before a character of the first tribe with its first weapon.
class SkillWindowTest : public PlayScreenTest {
protected:
    SkillWindowTest() {
        // Weapon 1 fits every weapon. From 8 on, four skills at a time share one: 8 to 11 get 2,
        // 12 to 15 get 2 + 4 / 4 = 3, and 16 to 19 get 4.
        for (int32_t skill = 1; skill <= 19; ++skill)
            Define(skill, skill < 8 ? 1 : 2, 1, skill < 8 ? 1 : 2 + (skill - 8) / 4);
        for (const int32_t skill : {7, 11, 15, 19})
            Data().mSKILL_INFO[skill].mTypeInfo[0] = 3;
        Define(Lock, 2, 4, 1);
        Define(Guardian, 1, 12, 1);
        Define(Granted, 2, 2, 1);
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("SkillPage");
        SceneObject& object = Create("UICharacter", root);
        UICharacterPanel& window = object.Add<UICharacterPanel>();
        made->Attach(object);
        page = window.skillContents = made->Get<UISkill>();
        window.setData(UtilitySetting::E_SCENE_TYPE::PLAY, object);
        screens.AddCurrentSceneUIPrefabs(window);
    }
    static void Define(int32_t skill, int32_t type, int32_t kind, int32_t weapon) {
        SKILL_DATA& data = Data().mSKILL_INFO[skill];
        data.mTypeInfo = {type, kind};
        data.mTribeInfo = {2, weapon};
        // Values grow evenly from level 3 to level 13, so the attack of 100 to 200 gains 10 a
        // level and stands at 110 on level 4.
        data.mNeedLearnPoint = 3;
        data.mMaxUpgradePoint = 13;
        data.mAttackInfo = {100, 0, 0, 200};
    }
    // Fills the rows from 0 on, so a second call overwrites the first. The pair {0, 0} leaves an
    // empty row in between.
    void Learn(std::initializer_list<std::pair<int32_t, int32_t>> skills) {
        for (int32_t row = 0; const auto& [skill, level] : skills) {
            character.mSkillInfo(row, 0) = skill;
            character.mSkillInfo(row++, 1) = level;
        }
    }
    void Open(int32_t tab = UISkill::ATTACK_SKILL) {
        page->InitializeContents();
        page->Reset(0);
        page->SetActiveContents(true);
        page->changeStep(tab);
    }
    /// The row that shows the skill.
    UISkillItem_New& Row(int32_t skill) {
        // A row object can come to show another skill when the list is built anew or scrolled, so
        // look it up again after such a step instead of keeping the reference.
        for (const ListViewItem& row : page->SkillScrollView->ListView.GetList())
            if (const auto item = row.m_RowObject->Get<UISkillItem_New>(); item->CurrSkillIndex == skill)
                return *item;
        throw Failure("no row shows skill " + std::to_string(skill));
    }
    /// Equipment that adds levels to a skill.
    void AddByWeapon(int32_t skill, int32_t levels) {
        constexpr int32_t sword = 11101;
        // There is one sword with one pair, so a second call takes the added levels away from the
        // skill named before.
        Data().mITEM_INFO[sword].mSkillAddLevel = {skill, levels};
        character.mEquipInfo[5].mIndex = sword;
    }

    Ref<UISkill> page;
};

TEST_F(SkillWindowTest, TabsShowWhatIsOnKeysThenWhatIsKnownThenTheRest) {
    Define(60, 3, 1, 1); // a buff for every weapon, which is listed for none
    Define(61, 3, 1, 2);
    Define(62, 2, 1, 1);
    Define(63, 2, 1, 3); // for another weapon
    character.mLevel = 39;
    character.mSkillHotkeyInfo[2] = Second;
    character.mSkillHotkeyInfo[4] = Lock; // of another weapon
    Learn({{FastRun, 1}, {Third, 7}, {0, 0}, {60, 5}, {61, 5}, {62, 9}, {63, 9}, {Second, 3}, {80, 1}, {Guardian, 1}});
    Open();
    // Second leads with level 3 because it is on a key. Then come the learnt ones by falling
    // level, 62 with 9 before Third with 7, and last the unlearnt 4, 5 and 8 by number. Lock gains
    // nothing from entry 4, which belongs to the next weapon's keys.
    EXPECT_EQ(page->currActivateSkillIndexs, (Skills{Second, 62, Third, Lock, 5, First}));
    EXPECT_EQ(page->currRegistSkillIndex, Second);
    page->OnClick_BUFF_Skill();
    EXPECT_EQ(page->currActivateSkillIndexs, (Skills{61, Guardian, 6, 7, WeaponBuff}));
    page->OnClick_COMMON_Skill();
    EXPECT_EQ(page->currActivateSkillIndexs, (Skills{FastRun, 80, Guardian}));
    // One level more brings two further skills into the list, eight instead of six.
    character.mLevel = 40;
    page->OnClick_ATTACK_Skill();
    EXPECT_EQ(page->currActivateSkillIndexs.size(), 8u);

    character.mSkillInfo = {};
    character.Initialize();
    // No skill of the table fits this tribe and none is learnt, so the details have to hide, as
    // there is nothing to tell about.
    character.mTribe[0] = character.mWeapon = 1;
    page->OnClick_COMMON_Skill();
    EXPECT_TRUE(page->currActivateSkillIndexs.empty());
    EXPECT_FALSE(page->UiSkillInfoSet->Object().Active());
}

TEST_F(SkillWindowTest, PutsASkillOnAKeyOfTheWeaponInHand) {
    Enter();
    character.mWeapon = 2;
    character.mSkillHotkeyInfo[4] = 12;
    Learn({{12, 1}, {13, 5}, {14, 9}});
    Open();
    EXPECT_EQ(page->currActivateSkillIndexs, (Skills{12, 14, 13, Lock, 5}));
    Row(13).OnClickRegistrationSelectedSkillItem();
    const UIQuickSlotManager& keys = *page->QuickSlotManager;
    EXPECT_EQ(page->currRegistSkillIndex, 13) << "not the one that was chosen before";
    EXPECT_EQ(keys.reservationSkillList, (Skills{12, 0, 0, 0}));
    EXPECT_FALSE(page->UiSkillInfoSet->Object().Active());
    // The request counts keys from one, so QuickSlots[2] asks for key 3. The second press comes
    // before the answer and must not send key 2.
    keys.QuickSlots[2]->OnClickSelectSkillQuickSlot();
    EXPECT_TRUE(screens.IsActiveSetActiveServerLoadingSequence());
    keys.QuickSlots[1]->OnClickSelectSkillQuickSlot(); // while that is waited for
    EXPECT_EQ(Asked(KeyRequest), "3 13 ");

    // Message 40 sets entry 6, which is 4 + 2 for the third key of this weapon. Message 41 is the
    // answer: 0 for success, then the key and the skill.
    Receive(40, 6, 13);
    Receive(41, 0, 3, 13);
    EXPECT_EQ(Row(13).SkillStatus, UISkillItem_New::SkillItemStatus::REGIST_SKILL);
    EXPECT_FALSE(keys.Object().Active());
    EXPECT_TRUE(page->UiSkillInfoSet->Object().Active());
    EXPECT_EQ(page->GetSkillDataIndex(0), 12) << "rows stay where they are";
    // Choosing the tab sorts again. Both 12 and 13 are on keys now, and 13 leads with level 5
    // against 1.
    page->OnClick_BUFF_Skill();
    page->OnClick_ATTACK_Skill();
    EXPECT_EQ(page->GetSkillDataIndex(0), 13);
}

TEST_F(SkillWindowTest, WhoeverReadsAboutAnotherSkillChoosesNoKeyAnyMore) {
    Learn({{First, 1}, {Second, 1}, {WeaponBuff, 1}});
    Open();
    const auto chooses = [&] { return page->QuickSlotManager->Object().Active(); };
    // The change of tab has to stay last in this list: First has no row among the buffs, so Row
    // would throw in a further round.
    for (const auto& leaves : std::initializer_list<std::function<void()>>{
             [&] { Row(Second).OnClickSelectSkillItem(); }, [&] { page->OnClick_BUFF_Skill(); }}) {
        Row(First).OnClickRegistrationSelectedSkillItem();
        EXPECT_TRUE(chooses());
        leaves();
        EXPECT_FALSE(chooses());
        EXPECT_NE(page->currRegistSkillIndex, First);
        EXPECT_EQ(page->UiSkillInfoSet->currSelectSkillIndex, page->currRegistSkillIndex);
        EXPECT_TRUE(page->UiSkillInfoSet->Object().Active());
    }
}

TEST_F(SkillWindowTest, ARefusedKeyCanBeTriedAgain) {
    Enter();
    Learn({{First, 1}});
    Open();
    Row(First).OnClickRegistrationSelectedSkillItem();
    page->QuickSlotManager->QuickSlots[0]->OnClickSelectSkillQuickSlot();
    // A first number of 1 is a refusal. It has to end the waiting too, or the next press would be
    // swallowed.
    Receive(41, 1, 1, First);
    EXPECT_FALSE(screens.IsActiveSetActiveServerLoadingSequence());
    page->QuickSlotManager->QuickSlots[0]->OnClickSelectSkillQuickSlot();
    EXPECT_EQ(Asked(KeyRequest), "1 8 ");
}

TEST_F(SkillWindowTest, AGuardianHasOneKeyOnly) {
    Enter();
    character.mSkillHotkeyInfo[3] = Guardian;
    Learn({{Guardian, 1}});
    Open(UISkill::COMMON_SKILL);
    Row(Guardian).OnClickRegistrationSelectedSkillItem();
    Notices();
    page->QuickSlotManager->QuickSlots[3]->OnClickSelectSkillQuickSlot();
    EXPECT_EQ(Notices().size(), 1u);
    EXPECT_EQ(Asked(KeyRequest), "");
}

TEST_F(SkillWindowTest, LearningCostsMoreThanRaising) {
    Enter();
    Learn({{First, 13}, {Second, 4}});
    // Raising costs one point and learning three, so Third is refused with 2 and offered with 3.
    // First is refused although a point is there, because 13 is the highest level.
    const struct {
        int32_t points, skill;
        bool offered;
        const char* asked;
    } cases[] = {
        {0, Second, false, ""}, {1, Second, true, "1 9 "}, {1, First, false, ""},
        {2, Third, false, ""},  {3, Third, true, "3 10 "},
    };
    Open();
    for (const auto& expected : cases) {
        SCOPED_TRACE(std::to_string(expected.points) + " for " + std::to_string(expected.skill));
        Receive(25, expected.points);
        Notices();
        UISkillItem_New& row = Row(expected.skill);
        // The cover lies on the button exactly when nothing is offered, hence the NE. The press is
        // made in both cases, and gives a notice when there is no request.
        EXPECT_NE(row.LearnBtn_Block_Obj->Active(), expected.offered);
        row.OnClickLearnCurrSelectSkill();
        EXPECT_EQ(Asked(LearnRequest), expected.asked);
        EXPECT_EQ(Notices().empty(), expected.offered);
    }
    // Learning takes two messages: 29 puts Third with level 3 into row 2, behind the two known
    // skills, and 30 confirms it. The three points are spent, so the label shows 0.
    Receive(29, 0, 2, Third, 3);
    Receive(30, 0, Third);
    EXPECT_EQ(Row(Third).SkillStatus, UISkillItem_New::SkillItemStatus::NOT_REGIST_SKILL);
    EXPECT_EQ(page->UiSkillInfoSet->currSelectSkillIndex, Third);
    EXPECT_EQ(page->SkillPointLabel->Text(), "0");
}

TEST_F(SkillWindowTest, RowsTellWhatCanBeDoneWithTheirSkill) {
    using enum UISkillItem_New::SkillItemStatus;
    Learn({{First, 1}, {WeaponBuff, 1}, {Second, 1}});
    character.mSkillHotkeyInfo[0] = First;
    Open();
    EXPECT_EQ(Row(First).RegistBtnLabel->Text(), VDStringTable::Get(11900));
    EXPECT_EQ(Row(Second).RegistBtnLabel->Text(), VDStringTable::Get(11904));
    UISkillItem_New& row = Row(First);
    const auto status = [&](int32_t skill, int32_t list = UISkillItem_New::SkillWindow) {
        row.SetSkillDataType(skill, 0, list);
        return row.SkillStatus;
    };
    EXPECT_EQ(status(First), REGIST_SKILL);
    EXPECT_EQ(status(Second), NOT_REGIST_SKILL);
    EXPECT_FALSE(row.RegistBtn_Block_Obj->Active());
    EXPECT_EQ(status(WeaponBuff), IMPOSSIBLE_REGIST_SKILL);
    EXPECT_FALSE(row.RegistrationBtn->Active());
    EXPECT_EQ(status(Third), NOT_LEARN_SKILL);
    // Granted comes from equipment and can't be learnt, so there is no button to learn it; wearing
    // the item is what changes its status.
    EXPECT_EQ(status(Granted), EQUIPMENT_SKILL_NotHave);
    EXPECT_FALSE(row.LearnButton->Object().Active());
    AddByWeapon(Granted, 2);
    EXPECT_EQ(status(Granted), EQUIPMENT_SKILL_HAVE_NotREGIST);
    EXPECT_TRUE(row.SpecialOptionLabel->Object().Active());
    character.mSkillHotkeyInfo[1] = Granted;
    EXPECT_EQ(status(Granted), EQUIPMENT_SKILL_HAVE_IsREGIST);

    EXPECT_EQ(status(First, UISkillItem_New::AutoHunting), OPTION_AUTO_HUNTING);
    EXPECT_EQ(row.SelectedSkillOptionValueLabels[0]->Text(), "100.0 (%)");
    Data().mSKILL_INFO[Second].mAttackInfo = {};
    EXPECT_EQ(status(Second, UISkillItem_New::AutoHunting), OPTION_AUTO_HUNTING);
    EXPECT_FALSE(row.SelectedSkillOptionValueLabels[0]->Object().Active());
    EXPECT_EQ(status(-1), NOT_LEARN_SKILL); // a row that lost its skill
}

TEST_F(SkillWindowTest, TellsWhatASkillDoesNowAndNext) {
    SKILL_DATA& buff = Data().mSKILL_INFO[WeaponBuff];
    buff.mElementAttackPowerUp = {5, 25};
    buff.mCriticalUp = {1, 2};
    Data().mSKILL_INFO[FastRun].mFastRunSpeed = {15, 25};
    Data().mSKILL_INFO[Lock].mStunAttack = {20, 120};
    Data().mSKILL_INFO[Lock].mRadius = 1500;
    Learn({{First, 3}, {WeaponBuff, 3}, {FastRun, 3}});
    Open();
    UISkillInfo& info = *page->UiSkillInfoSet;
    /// The values of the rows that show, and a dash for the others.
    const auto values = [&](int32_t skill) {
        info.SetSkillInfoData(skill);
        std::vector<std::string> texts;
        for (const Ref<Label>& value : info.SelectedSkillOptionValueLabels)
            texts.push_back(value->Object().Active() ? value->Text() : "-");
        return texts;
    };
    using Texts = std::vector<std::string>;
    const std::string second = VDStringTable::Get(100320), oneself = VDStringTable::Get(100344);
    // The first three texts are for the level of now, the coloured ones for the next. Lock isn't
    // learnt, so both show the first value, 20. The radius is divided by ten, 1500 to 150.
    EXPECT_EQ(values(Lock), (Texts{"20 (%)", "0 (" + second + ")", "150 (M)", "[84D8FE]20 (%)[-]",
                                   "[84D8FE]0 (" + second + ")[-]", "[84D8FE]150 (M)[-]"}));
    EXPECT_EQ(values(First), (Texts{"100.0 (%)", "-", "0 (M)", "[84D8FE]110.0 (%)[-]", "-", "[84D8FE]0 (M)[-]"}));
    EXPECT_EQ(values(FastRun),
              (Texts{"1.5", "-", oneself, "[84D8FE]1.6[-]", "-", "[84D8FE]" + oneself + "[-]"}));
    EXPECT_EQ(values(WeaponBuff)[0], "5.0 (%)");
    EXPECT_EQ(info.SelectedSkillOptionLabels[0]->Text(), VDStringTable::Get(100330));
    AddByWeapon(First, 2);
    // The next level is 4 and the sword adds 2, so the skill acts at 6: 100 + 3 * 10 = 130,
    // written as 110 and 20 more.
    EXPECT_EQ(values(First)[3], "[84D8FE]110.0 (%)[-]\n[FFFF00](+20.0%)[-]");
    EXPECT_EQ(info.SelectedSKillLvValue[1]->Text(), "4[FFFF00](+2)[-]");
    AddByWeapon(WeaponBuff, 5);
    EXPECT_EQ(values(WeaponBuff)[0], "5.0 (%)\n[FFFF00](+10.0%)[-]");
}

TEST_F(SkillWindowTest, NotesWhatIsUnknownAndWhatIsComplete) {
    Learn({{First, 13}, {Second, 5}});
    Open();
    UISkillInfo& info = *page->UiSkillInfoSet;
    const struct {
        int32_t skill;
        bool now, next, note;
        float nowAt, noteAt;
    } cases[] = {{First, true, false, true, 8.4f, -18.5f},
                 {Second, true, true, false, -100.2f, -18.5f},
                 {Third, false, true, true, -100.2f, -143}};
    // One panel serves all three, so what was moved for one skill must be set back for the next:
    // the upper part returns from 8.4 to -100.2 for Second, which has both parts to show.
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.skill);
        info.SetSkillInfoData(expected.skill);
        EXPECT_EQ(info.UpperSkillOptionRoot->Active(), expected.now);
        EXPECT_EQ(info.LowerSkillOptionRoot->Active(), expected.next);
        EXPECT_EQ(info.SKillNeedLearnLabel->Object().Active(), expected.note);
        EXPECT_FLOAT_EQ(info.UpperSkillOptionRoot->Position().x, expected.nowAt);
        EXPECT_FLOAT_EQ(info.SKillNeedLearnLabel->Object().Position().x, expected.noteAt);
    }
}

TEST_F(SkillWindowTest, TheMarkScrollsWithItsRow) {
    character.mLevel = 40;
    for (int32_t skill = 60; skill < 75; ++skill) {
        Define(skill, 2, 1, 1);
        character.mSkillInfo(skill - 60, 0) = skill;
    }
    Open();
    UISkillScrollView& list = *page->SkillScrollView;
    const auto marked = [&] {
        std::string rows;
        for (const ListViewItem& row : list.ListView.GetList())
            if (row.m_RowObject->Get<UISkillItem_New>()->SelectObj->Active())
                rows += std::to_string(row.m_Index) + " ";
        return rows;
    };
    page->SetSkillInfo(page->GetSkillDataIndex(3), 3);
    EXPECT_EQ(marked(), "3 ");
    // Row objects are used again for other skills while scrolling, so the mark must leave the
    // object when row 3 goes out of sight, and come back with the row.
    list.ListView.SetFocusWithoutSpring(20);
    EXPECT_EQ(marked(), "");
    list.ListView.SetFocusWithoutSpring(0);
    EXPECT_EQ(marked(), "3 ");
    page->OnClick_BUFF_Skill();
    EXPECT_EQ(list.Object().Position().y, -37);
    EXPECT_EQ(list.Object().Get<Panel>()->ClipOffset().y, -2);
}

} // namespace
