// What the use of an item opens.

#include "assets/AssetLoad.h"
#include "core/ReturnToTitle.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemNews.h"
#include "rules/LastItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIEnhanceEquipPopup.h"
#include "ui/contents/production/UIRecipe_LetterMix.h"
#include "ui/economy/gacha/UIGacha.h"
#include "ui/economy/gacha/UIGacha_Six.h"
#include "ui/economy/gacha/UIGuildGacha.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/items/info/ItemDeed.h"
#include "ui/items/jewels/UIJewelMelt.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

// The box alone is not enough for the screen with six cards: ShowWhatItGave also wants exactly six
// items.
bool HasSixCards(int32_t box) {
    return box == 2042 || box == 2051 || box == 2401;
}

// A screen that was never opened is null and counts as not showing. The first one that shows
// settles the answer.
template <class... Screens> bool AnyShows(const Ref<Screens>&... screens) {
    return ((screens && screens->Object().Active()) || ...);
}

// Spares the callers the test for a screen not made yet. The method need not close anything:
// OpenChild runs its setUp through here, too.
template <class Screen> void Close(const Ref<Screen>& screen, void (Screen::*close)()) {
    if (screen)
        (*screen.*close)();
}

} // namespace

// Sends each deed to the method that opens its screen. The slot is one of the bag, except for
// FitPetJewel, which ignores it and takes the place where the pet is worn.
void UICharacterPanel::Hear(ItemDeed deed, int32_t slot, int32_t item) {
    using enum ItemDeed;
    switch (deed) {
    case FitPetJewel:
        return OnClick_Jewel(true, S15_GAME_DEF::EQUIP_SLOT_00_PET);
    case OpenAnimalGear:
        return Open_SoulAnimalEquip_Btn(slot, item);
    case EnhanceAnimalGear:
        return OnClickEnhance(slot, item);
    case Reinforce:
        return OnClickEquipEnhance(slot, item);
    case Compose:
        return OnClickEquipCompose(slot, item);
    case Combine:
        return OpenRecipe(item);
    case RefineJewel:
        return CreateUIJewelLevelUp(slot);
    case ChangeLook:
        return ReturnToTitle(E_LOGIN_SCENE_STEP::E_LOOK_CHANGE);
    default: // concerns the tab
        return;
    }
}

// DeActivateUI runs this before the window itself goes. Each screen is left by its own closing
// method instead of just being hidden.
void UICharacterPanel::CloseOpened() {
    Close(jewelManager, &UIJewelManager::OnClose);
    CloseResults();
    Close(uiRecipe, &UIRecipe::OnclickClose);
    Close(uiSiegeRecipe, &UIRecipe::OnclickClose);
    Close(uiJewelMelt, &UIJewelMelt::OnClick_ForceClose);
    Close(EnhanceEquipPopup, &UIEnhanceEquipPopup::DeActivateUI);
    Close(AnimalEquipPanel, &UISoulAnimalEquipPanel::OnClickClose);
    // Set first, so that it already holds when OnClickButton_Close runs.
    if (AnimalEquipEnhance)
        AnimalEquipEnhance->ForceCloseFlag = true;
    Close(AnimalEquipEnhance, &UISoulAnimalEquipEnhance::OnClickButton_Close);
}

// The equipment tab asks this in RefreshFigure, and leaves the turning character alone while one
// of the two shows.
bool UICharacterPanel::IsSubViewActive() const {
    return AnyShows(AnimalEquipPanel, AnimalEquipEnhance);
}

/// In front of the window, and kept.
template <class Screen>
Screen* UICharacterPanel::OpenChild(Ref<Screen>& screen, const char* name, void (Screen::*setUp)()) {
    constexpr float ChildUI_Z_POS = -1500;
    // Loads only while the reference is empty; later calls return the kept screen and skip setUp.
    // If the load fails the reference stays empty, so the caller gets null and the next call tries
    // again.
    const Ref<SceneObject> made = screen ? nullptr : AssetLoad::CreateUIPrefabLoad(name);
    if (!made)
        return screen.Get();
    made->Attach(Object(), {0, 0, ChildUI_Z_POS});
    screen = made->Get<Screen>();
    if (setUp)
        Close(screen, setUp);
    return screen.Get();
}

/// Among the scene's screens.
template <class Screen> Screen* UICharacterPanel::OpenBeside(Ref<Screen>& screen, const char* name) {
    // The controller is the parent here. Without it a screen that was not made yet stays missing,
    // and null is returned, while one already made is still handed out.
    const Ref<UIController> screens = UIController::Instance();
    const Ref<SceneObject> made = screen || !screens ? nullptr : AssetLoad::CreateUIPrefabLoad(name);
    if (!made)
        return screen.Get();
    made->Attach(screens->Object());
    screen = made->Get<Screen>();
    // The screen begins at the depth its own panel has in the layout, or at 0 if it has none. Like
    // the attaching, this is done once, when it is made.
    const Ref<Panel> panel = made->Get<Panel>();
    if (screen)
        screen->Initialize(panel ? panel->Depth() : 0);
    return screen.Get();
}

void UICharacterPanel::OnClick_Jewel(bool isEquip, int32_t slot) {
    // Asked before OpenChild fills the reference; afterwards a new screen could not be told from a
    // kept one, and InitializeScreen would run at the wrong times.
    const bool isNew = !jewelManager;
    UIJewelManager* sockets = OpenChild(jewelManager, "UI_JEWEL_INFO");
    if (!sockets)
        return;
    if (isNew)
        InitializeScreen(*sockets);
    sockets->ActivateUI();
    sockets->set_SelectItem(isEquip, slot);
}

// The number of materials chooses the layout: a recipe with 4 opens the letters, one with 3 the
// seals, and any other count, such as 2 or 5, the plain one.
void UICharacterPanel::OpenRecipe(int32_t itemIndex) {
    constexpr int32_t seals = 3, letters = 4; // as many materials
    switch (GetRecipeResourceCount(itemIndex)) {
    case letters:
        return CreateUILetterMix(itemIndex);
    case seals:
        return CreateUISiegeRecipe(itemIndex);
    default:
        return CreateUIRecipe(itemIndex);
    }
}

void UICharacterPanel::CreateUIRecipe(int32_t itemIndex) {
    if (UIRecipe* recipe = OpenChild(uiRecipe, "UI_Recipe", &UIRecipe::Init))
        recipe->ActivateUI(itemIndex);
}

// The class is that of the plain recipe, but the layout differs, so it needs a reference of its
// own. With a shared one, whichever layout was opened first would be kept for both.
void UICharacterPanel::CreateUISiegeRecipe(int32_t itemIndex) {
    if (UIRecipe* recipe = OpenChild(uiSiegeRecipe, "UI_Recipe_02", &UIRecipe::Init))
        recipe->ActivateUI(itemIndex);
}

void UICharacterPanel::CreateUILetterMix(int32_t itemIndex) {
    const bool isNew = !uiLetterMixRecipe;
    UIRecipe_LetterMix* recipe = OpenChild(uiLetterMixRecipe, "UIGacha_4item");
    if (!recipe)
        return;
    if (isNew)
        recipe->Init();
    recipe->ActivateUI(itemIndex);
}

void UICharacterPanel::CreateUIJewelLevelUp(int32_t invenSlot) {
    UIJewelMelt* melting = OpenChild(uiJewelMelt, "UI_JEWEL_MELT");
    if (!melting)
        return;
    // Runs at each opening, unlike the Init of the recipes, which runs only when they are made.
    melting->Init();
    melting->ActivateUI(invenSlot);
}

void UICharacterPanel::Open_SoulAnimalEquip_Btn(int32_t slotIndex, int32_t itemIndex) {
    PlayPressSound();
    if (UISoulAnimalEquipPanel* screen = OpenBeside(AnimalEquipPanel, "UISoulAnimalEquip"))
        screen->ActivateUI(slotIndex, itemIndex);
}

void UICharacterPanel::OnClickEnhance(int32_t invenIndex, int32_t itemID) {
    // Tested before the sound, so an item that cannot be enhanced gives neither sound nor screen.
    if (!IsCanEnhancedSoulAnimalEquip(itemID))
        return;
    PlayPressSound();
    if (const Ref<UISoulAnimalEquipEnhance> screen = MakeAnimalEquipEnhance())
        screen->ActivateUI(UISoulAnimalEquipEnhance::NET_CODE_NO_ANIMAL, invenIndex, itemID);
}

// Makes the screen or returns the kept one, but does not open it: the caller still has to call
// ActivateUI with what is to be enhanced. The result may be null.
Ref<UISoulAnimalEquipEnhance> UICharacterPanel::MakeAnimalEquipEnhance() {
    return OpenBeside(AnimalEquipEnhance, "UISoulAnimalEquipEnhance");
}

void UICharacterPanel::OnClickEquipEnhance(int32_t invenIndex, int32_t itemID) {
    PlayPressSound();
    // The popup is shared with OnClickEquipCompose. Here the item itself decides the kind of
    // enhancement; there it is fixed to ComposeItem.
    if (UIEnhanceEquipPopup* popup = OpenBeside(EnhanceEquipPopup, "UIEnhanceEquipPopup"))
        popup->ActiveTrueUI(E_SLOT_TYPE::Inventory, E_ENHANCE_TYPE(GetItemEnhancedType(itemID)), invenIndex, itemID);
}

void UICharacterPanel::OnClickEquipCompose(int32_t invenIndex, int32_t itemID) {
    PlayPressSound();
    // Protectors pass at once, and EnableCompose decides for other items. The press is heard even
    // if the item is then refused.
    if (!IsAllProtectorEquipment(itemID) && !EnableCompose(itemID))
        return;
    if (UIEnhanceEquipPopup* popup = OpenBeside(EnhanceEquipPopup, "UIEnhanceEquipPopup"))
        popup->ActiveTrueUI(E_SLOT_TYPE::Inventory, E_ENHANCE_TYPE::ComposeItem, invenIndex, itemID);
}

// What a box gave

bool UICharacterPanel::Check_ActiveSubPanel() const {
    // Only the screens with results count here, not the recipes or the sockets.
    return AnyShows(ui_Gacha, ui_GachaSpiritual, uIGuildGacha, uiGacha_Six);
}

void UICharacterPanel::CloseResults() {
    Close(ui_Gacha, &UIGacha::OnClose);
    Close(ui_GachaSpiritual, &UIGacha::OnClose);
    Close(uIGuildGacha, &UIGuildGacha::OnClose);
    Close(uiGacha_Six, &UIGacha_Six::OnClick_Close);
}

// Shows nothing for other results, nor for a success that gave no items. That last test also lets
// the methods below rely on at least one item.
void UICharacterPanel::ShowUse(int32_t result, const ItemUse& use) {
    enum Result : int32_t { Done = 0, BagIsFull = 2 };
    if (result == BagIsFull) {
        // The cards of an earlier box may still be open, and would look like the answer to this
        // use.
        CloseResults();
        Global().SHOW_MESSAGE_2(10441_text, Colours::White);
    } else if (result == Done && !use.gave.empty()) {
        ShowWhatItGave(use);
    }
}

void UICharacterPanel::ShowWhatItGave(const ItemUse& use) {
    constexpr size_t cards = 3, six = 6;
    // The first rule that fits decides, so the order counts. Box 2042 with six items gets the six
    // cards; with five it goes on to the next tests. After those, exactly three items or a box
    // known to CheckOneGacha get the cards, and an instant item only a message.
    if (HasSixCards(use.item) && use.gave.size() == six) {
        if (UIGacha_Six* screen = OpenChild(uiGacha_Six, "UIGacha_Six")) {
            screen->Object().SetActive(true);
            screen->Set_OpenBoxItemIndex(use.item);
            screen->SetResultInfo(use.gave, use.slot);
        }
    } else if (ShowsAllItGives(use.item)) {
        Close(uiGacha_Six, &UIGacha_Six::OnClick_Close); // it has no place for less than six
        if (UIGuildGacha* screen = OpenChild(uIGuildGacha, "UIGuildGacha")) {
            screen->Object().SetActive(true);
            screen->SetResultInfo(use.gave, use.slot, use.item);
        }
    } else if (use.gave.size() == cards || CheckOneGacha(use.item)) {
        ShowCards(use);
    } else if (CheckInstantNewsItem(use.item)) {
        TellFirst(use);
    }
}

void UICharacterPanel::ShowCards(const ItemUse& use) {
    constexpr int32_t spiritual = 2081;
    // The spiritual box has its own layout and therefore its own kept screen; the steps after this
    // are the same for both.
    UIGacha* screen =
        use.item == spiritual ? OpenChild(ui_GachaSpiritual, "UIGachaSpiritual") : OpenChild(ui_Gacha, "UIGacha");
    if (!screen)
        return;
    // The screen is kept from one box to the next, so it is set up again at each showing, before
    // the new result goes in.
    screen->Init();
    screen->Object().SetActive(true);
    screen->SetResultInfo(use.gave, use.item, use.slot);
}

/// Without a screen, the player is told, and everybody of what is precious, unless another place tells them.
void UICharacterPanel::TellFirst(const ItemUse& use) {
    constexpr int32_t gained = 2, best = 4;
    // Needs at least one item, which ShowUse has made sure of. Any further items are not
    // mentioned.
    const ITEM_FACTOR& item = use.gave.front();
    // The news goes out only if neither check claims the used item, and the gain is equipment of
    // the best type. The player's own message below does not depend on this.
    if (!Data().CHECK_GACHA_NEWS_ITEM(use.item) && !Check_InstantBroadCast(use.item) &&
        ITEM_EXTENSIONS::Get_TypeInfo1(item) == best && Data().CHECK_EQUIP_ITEM_INDEX(item.mIndex))
        Network().T_NEWS(gained, item.mIndex, 1, 0, 0);
    Global().SHOW_MESSAGE_2(VDStringTable::Get(10440, ITEM_EXTENSIONS::GetName(item)), 1, 1, 1, 1);
}
