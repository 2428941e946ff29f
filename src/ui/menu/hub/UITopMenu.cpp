/*
 * Keeps a title bar in step with the page that is open and with the avatar's numbers. A change of
 * page goes through SetMenuNameLabel, which picks the name, the button and the kind of possessions
 * to show, then has Update switch the roots on or off. Changes in money, level and bag are found
 * by Frame, which compares five values with those it saw last. Egg counts are not among them: they
 * are read again on a page change or when a message asks for it. Clicks go to the main menu, which
 * is looked up by name each time.
 */
#include "ui/menu/hub/UITopMenu.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/LevelTexts.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace UtilitySetting;
using enum eMainMenu_TYPE;
using engine::Format;

namespace {

// In the order of the rows that AllEggs() returns, since refresh_EggCount pairs the two by
// position. A change of order here needs the same change there.
constexpr int32_t EggItems[] = {2501, 2502, 2503};

// A page that is not in the map, such as EMenuType_0_eNONE, gets the fallback text 100111.
int32_t NameOf(eMainMenu_TYPE page) {
    static const std::map<eMainMenu_TYPE, int32_t> names = {
        {EMenuType_1_eCharacter, 100112_text},      {EMenuType_2_eInven, 100113_text},
        {EMenuType_3_eSkill, 100114_text},          {EMenuType_4_eFriends, 100115_text},
        {EMenuType_5_eParty, 100116_text},          {EMenuType_6_eRanking, 100647_text},
        {EMenuType_7_eGuild, 100104_text},          {EMenuType_8_eShop, 100118_text},
        {EMenuType_9_eMarket, 100119_text},         {EMenuType_10_eSystemOption, 100120_text},
        {EMenuType_11_eQuestList, 990300_text},     {EMenuType_12_eMiniMap, 100318_text},
        {EMenuType_15_eEventPage, 100648_text},     {EMenuType_20_eSoulAnimalTrainer, 990302_text},
        {EMenuType_17_eRaidCombine, 100649_text},   {EMenuType_19_eCombineCostume, 100574_text},
        {EMenuType_23_eCastleShop, 100650_text},    {EMenuType_27_eSoulAnimalEquip, 100136_text},
        {EMenuType_28_eImproveTrans, 12273_text},   {EMenuType_29_eProduction, 12449_text},
        {EMenuType_30_eGuerillaPopup, 100648_text},
    };
    const auto name = names.find(page);
    return name == names.end() ? 100111_text : name->second;
}

/// Popups and the map leave the possessions as they are.
bool KeepsPossessions(eMainMenu_TYPE page) {
    // Single pages stand in the list, and two ranges follow below. EMenuType_27 and EMenuType_28
    // lie between the ranges, so they do not keep the display but switch it to Money.
    constexpr eMainMenu_TYPE Keeping[] = {EMenuType_11_eQuestList, EMenuType_13_eTradeInven, EMenuType_14_eCombat,
                                          EMenuType_16_eMailBox, EMenuType_18_eRaidAuction};
    return std::ranges::count(Keeping, page) > 0 || page > EMenuType_28_eImproveTrans ||
           (page >= EMenuType_21_eLevelAchieveEvent && page <= EMenuType_26_eBlackSmithPopup);
}

Ref<UIMainMenu> Hub() {
    return UIController::Find<UIMainMenu>("MainMenu");
}

} // namespace

DESCRIBE(UITopMenu, UIObj, CashMoneyRoot, GameMoneyRoot, SoulAnimalEggRoot, NewSoulAnimalEggRoot,
         WhiteSoulAnimalEggRoot, LBCashMoney, LBGameMoney, SoulAnimalEggCntLabel, NewSoulAnimalEggCntLabel,
         WhiteSoulAnimalEggCntLabel, MenuNameLabel, LvInfoLabel, InvenSizeInfoLabel, backBtn, exitBtn, OnClickExitBtn,
         OnClickBackBtn);

void UITopMenu::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    reset();
    UIObj::Initialize(depth);
}

void UITopMenu::reset() {
    // Page 0 without a shortcut gives the menu's own state: the fallback name, the way out, and
    // money.
    SetMenuNameLabel(0, 0);
    UpdateCharacter();
}

void UITopMenu::ActivateUI() {
    UpdateCharacter();
    UIObj::ActivateUI();
}

void UITopMenu::Shown() {
    // The message for the dead popup runs the same handler as a click on the way out, so the whole
    // menu closes. Hidden removes both listeners again, so the bar hears these messages just while
    // it shows.
    BroadCastMessenger::AddListener(BCMsgID::UI_Open_Dead_Popup, this, &UITopMenu::OnClickExitBtn);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_AMOUNT_EGG, this, &UITopMenu::refresh_EggCount);
}

void UITopMenu::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

/// Whatever has changed them: what is offered for sale, sent by mail or gained elsewhere.
void UITopMenu::Frame() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // told starts with zeros, so the labels are written in the first frame in which a value
    // differs from zero. The exchange stores the new values while it returns the old ones, so one
    // change leads to one update and not to one in each frame.
    const std::array now{own.mGoldMoney, own.mInventorySilverMoney, own.mLevel, own.mInventoryInfoSize,
                         GetOccupiedInventorySize()};
    if (std::exchange(told, now) != now)
        UpdateTopMenu();
}

void UITopMenu::SetMenuNameLabel(int32_t menuIndex, int32_t isShorcut) {
    const eMainMenu_TYPE page = eMainMenu_TYPE(menuIndex);
    const bool isMenu = page == EMenuType_0_eNONE;
    CurrentActiveMenuIndex = menuIndex;
    shortcut = isShorcut;
    // A page that keeps possessions matches no branch, so the kind from the page before stays. The
    // mailbox opened over the skill page still shows nothing; opened over the trainer it still
    // shows money and eggs.
    if (page == EMenuType_3_eSkill)
        currActiveMenuPageType = Shows::Nothing;
    else if (page == EMenuType_20_eSoulAnimalTrainer)
        currActiveMenuPageType = Shows::MoneyAndEggs;
    else if (!KeepsPossessions(page))
        currActiveMenuPageType = Shows::Money;
    // At most one of the two buttons shows. On page 0 it is the way out whatever isShorcut says,
    // even for -1. On other pages 0 gives the way back, 1 the way out and -1 neither.
    SET_ACTIVE_GAMEOBJECT(!isMenu && isShorcut != 1 && isShorcut != -1, backBtn);
    SET_ACTIVE_GAMEOBJECT(isMenu || isShorcut == 1, exitBtn);
    Update(currActiveMenuPageType);
    SET_LABEL(MenuNameLabel, isShorcut == -1 ? "" : VDStringTable::Get(NameOf(page)));
}

std::array<UITopMenu::Eggs, 3> UITopMenu::AllEggs() const {
    return {{{SoulAnimalEggRoot, SoulAnimalEggCntLabel},
             {NewSoulAnimalEggRoot, NewSoulAnimalEggCntLabel},
             {WhiteSoulAnimalEggRoot, WhiteSoulAnimalEggCntLabel}}};
}

void UITopMenu::Update(Shows shows) {
    // These two kinds of egg need their content switched on besides the right page. The first kind
    // depends on the page alone.
    constexpr int32_t NewEggs = 414, WhiteEggs = 405;
    const bool eggs = shows == Shows::MoneyAndEggs;
    UpdateMoney();
    for (const Ref<SceneObject>& money : {CashMoneyRoot, GameMoneyRoot})
        SET_ACTIVE_GAMEOBJECT(shows != Shows::Nothing, money);
    SET_ACTIVE_GAMEOBJECT(eggs, SoulAnimalEggRoot);
    SET_ACTIVE_GAMEOBJECT(eggs && Contents().GET_CONTENTS_ACTIVE_DATA(NewEggs), NewSoulAnimalEggRoot);
    SET_ACTIVE_GAMEOBJECT(eggs && Contents().GET_CONTENTS_ACTIVE_DATA(WhiteEggs), WhiteSoulAnimalEggRoot);
    // This has to follow the switching above, because refresh_EggCount skips roots that are not
    // active. Run earlier, it would leave an old count on a root that has just appeared.
    refresh_EggCount();
}

void UITopMenu::refresh_EggCount() {
    for (size_t i = 0; const auto& [root, count] : AllEggs()) {
        // The index moves on before the test for a hidden root, so later rows keep their own item.
        // With the second root hidden, the third still counts 2503.
        const int32_t item = EggItems[i++];
        if (root && root->Active())
            SET_LABEL(count, Grouped(Get_inventoryItemTotalAmount(item)));
    }
}

void UITopMenu::UpdateTopMenu() {
    UpdateMoney();
    UpdateCharacter();
}

void UITopMenu::UpdateMoney() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    SET_LABEL(LBCashMoney, Grouped(own.mGoldMoney));
    SetGameMoneyLabel(own.mInventorySilverMoney);
}

// The amount does not go into told, so it stands until the next UpdateMoney writes the avatar's
// own silver over it.
void UITopMenu::SetGameMoneyLabel(int32_t silverMoneyAmount) {
    SET_LABEL(LBGameMoney, Grouped(silverMoneyAmount));
}

void UITopMenu::UpdateCharacter() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    SET_LABEL(LvInfoLabel, GET_LEVEL_STRING(own.mLevel));
    // Used room comes before total room: 12 places taken of 50 read "12/50".
    SET_LABEL(InvenSizeInfoLabel, Format("{0}/{1}", GetOccupiedInventorySize(), own.mInventoryInfoSize));
}

void UITopMenu::OnClickExitBtn() {
    if (const Ref<UIMainMenu> hub = Hub())
        hub->SetMenuClose();
}

void UITopMenu::OnClickBackBtn() {
    const Ref<UIMainMenu> hub = Hub();
    if (!hub)
        return;
    // In a tribe war zone the way back does not lead to the page before but closes the menu as the
    // way out does.
    if (Global().CheckTribeWarZone())
        hub->SetMenuClose();
    else
        hub->SetMenuBack();
}
