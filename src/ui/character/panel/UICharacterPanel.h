#pragma once

#include "engine/Engine.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/contents/skills/UISkill.h"
#include "ui/framework/UIObj.h"
#include "ui/items/jewels/UIJewelManager.h"

class CharacterCam;
class UIEnhanceEquipPopup;
class UIGacha;
class UIGacha_Six;
class UIGuildGacha;
class UIJewelMelt;
class UIMainMenu;
class UIRecipe;
class UIRecipe_LetterMix;
class UISoulAnimalEquipEnhance;
class UISoulAnimalEquipPanel;
class UIStat;
struct ItemUse;
enum class ItemDeed;

/// The character screen: what is worn, the stats and the skills, a tab each, with the turning character. What the use
/// of an item opens belongs to it, too: sockets, recipes, what a box gave. Such a screen is made when it is first
/// needed.
class UICharacterPanel : public UIObj {
public:
    enum Step : int32_t { None = -1, Equipment, Stats, Skills };

    // From the layout

    Array<Ref<Sprite>> mainBtnBgSprite; // behind the tabs' buttons
    Ref<CharacterCam> CharModel;
    Ref<SceneObject> pos1, pos2; // where it stands; the second with the places for protectors
    Ref<Sprite> ui_BattleFieldRankOneCostume;

    int32_t currActiveStep = None;
    Ref<UIEquiment_new> equipMentContents;
    Ref<UIStat> statContents;
    Ref<UISkill> skillContents;

    // Missing until they were open once

    Ref<UISoulAnimalEquipPanel> AnimalEquipPanel;
    Ref<UISoulAnimalEquipEnhance> AnimalEquipEnhance;
    Ref<UIEnhanceEquipPopup> EnhanceEquipPopup;
    Ref<UIJewelManager> jewelManager;
    Ref<UIJewelMelt> uiJewelMelt;
    Ref<UIRecipe> uiRecipe, uiSiegeRecipe;
    Ref<UIRecipe_LetterMix> uiLetterMixRecipe;
    Ref<UIGacha> ui_Gacha, ui_GachaSpiritual;
    Ref<UIGuildGacha> uIGuildGacha;
    Ref<UIGacha_Six> uiGacha_Six;

    /// Missing until it was open once.
    static Ref<UICharacterPanel> Instance();

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;

    void OnClickEquipMenu() { ChooseTab(Equipment); }
    void OnClickStatMenu() { ChooseTab(Stats); }
    void OnClickSkillMenu() { ChooseTab(Skills); }
    void changeStep(int32_t nextStep);
    void reset();

    /// Shows the character in play anew.
    void UpdateCharacterData();
    void UpdateEquipmentInfo(); // after something was put on
    // While the equipment shows
    void SetSelectEquipSlot(int32_t equipSlot);
    void OnSelectSocket(int32_t equipSlot, int32_t socket);
    void OnExit_ItemInfoPopup();

    /// Something else may hide the turning character.
    void ActiveCharModel(bool isActive);
    /// With the marks of his bonuses, while the window shows.
    void ShowFigure(bool isActive);
    void UpdateBattleFieldRankOneCostume();
    void OnClick_BattleFieldRankOneCostume();
    /// Also starts its movement, or puts it back.
    void OnButtonSetActive(const Ref<SceneObject>& obj, bool isActive);

    // What the use of items opens (Opened.cpp)

    void OnClick_Jewel(bool isEquip, int32_t slot); // the sockets of that item
    bool IsSubViewActive() const;                   // the soul animal's screens
    Ref<UISoulAnimalEquipEnhance> MakeAnimalEquipEnhance();
    bool Check_ActiveSubPanel() const; // what a box gave
    /// The server's answer to the use of an item.
    void ShowUse(int32_t result, const ItemUse& use);
    /// An item's page asks for it.
    void Hear(ItemDeed deed, int32_t slot, int32_t item);

    static void Describe(Description& d);

private:
    void ChooseTab(Step tab);
    void doActive(int32_t activeStep);
    void SetBattleFieldRankOneCostumeButton(bool nowActive);
    void CloseOpened();
    void CloseResults();

    template <class Screen> Screen* OpenChild(Ref<Screen>& screen, const char* name, void (Screen::*setUp)() = nullptr);
    template <class Screen> Screen* OpenBeside(Ref<Screen>& screen, const char* name);

    void ShowWhatItGave(const ItemUse& use);
    void ShowCards(const ItemUse& use);
    void TellFirst(const ItemUse& use);

    void OpenRecipe(int32_t itemIndex);
    void CreateUIRecipe(int32_t itemIndex);
    void CreateUISiegeRecipe(int32_t itemIndex);
    void CreateUILetterMix(int32_t itemIndex);
    void CreateUIJewelLevelUp(int32_t invenSlot);
    void Open_SoulAnimalEquip_Btn(int32_t slotIndex, int32_t itemIndex);
    void OnClickEnhance(int32_t invenIndex, int32_t itemID);
    void OnClickEquipEnhance(int32_t invenIndex, int32_t itemID);
    void OnClickEquipCompose(int32_t invenIndex, int32_t itemID);
};
