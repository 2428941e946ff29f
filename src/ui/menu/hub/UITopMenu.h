#pragma once

#include "ui/framework/UIObj.h"

#include <array>

/// Called "TopMenu": the title bar over the menu's pages, with the page's name, the way out or back, and what the
/// character owns.
class UITopMenu : public UIObj {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    /// Names a page of the main menu. isShorcut: 1 shows the way out, 0 the way back, -1 neither, and no name.
    void SetMenuNameLabel(int32_t menuIndex, int32_t isShorcut);
    /// For a page that lies in the same window as the one before: the way out or back stays.
    void NamePage(int32_t menuIndex) { SetMenuNameLabel(menuIndex, shortcut); }
    void UpdateTopMenu(); // money, level and room in the bag
    void SetGameMoneyLabel(int32_t silverMoneyAmount);
    void refresh_EggCount();
    void OnClickExitBtn();
    void OnClickBackBtn();

    static void Describe(Description& d);

private:
    /// What of the character's possessions shows.
    enum class Shows { Money, Nothing, MoneyAndEggs };
    struct Eggs {
        Ref<SceneObject> root;
        Ref<Label> count;
    };

    void Shown() override;
    void Hidden() override;
    void Frame() override;

    void reset();
    void Update(Shows shows);
    void UpdateCharacter();
    void UpdateMoney();
    std::array<Eggs, 3> AllEggs() const;

    Ref<SceneObject> CashMoneyRoot, GameMoneyRoot, SoulAnimalEggRoot, NewSoulAnimalEggRoot, WhiteSoulAnimalEggRoot;
    Ref<Label> LBCashMoney, LBGameMoney, SoulAnimalEggCntLabel, NewSoulAnimalEggCntLabel, WhiteSoulAnimalEggCntLabel,
        MenuNameLabel, LvInfoLabel, InvenSizeInfoLabel;
    Ref<SceneObject> backBtn, exitBtn;
    int32_t CurrentActiveMenuIndex = 0, shortcut = 0;
    std::array<int32_t, 5> told{}; // the numbers that show
    Shows currActiveMenuPageType = Shows::Money;
};
