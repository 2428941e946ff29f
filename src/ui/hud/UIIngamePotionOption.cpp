/*
 * Lets the player choose which item lies on a life, mana or dart key, and at what percentage a
 * potion is drunk automatically. Init must run first, since it turns PotionType into the key and
 * its list of items; ActivateUI then draws the amounts, the selection and the gauge. Clicks only
 * send requests: the selection changes when the server's answer reaches SetItemHotkey, which
 * redraws the popup and has the HUD read its keys again. These answers are heard only while the
 * component is shown.
 */
#include "ui/hud/UIIngamePotionOption.h"

#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameUseItem.h"

#include <cmath>

using namespace UtilitySetting;

DESCRIBE(UIIngamePotionOption, Component, PotionType, disableColor, ArrLb_Potion, Sp_PotionIcon, Sp_PotionSelect,
         Slider_AutoGuage, Label_AutoGuage, OnValueChange_Gauge, Onclick_Potion, OnClickCloseButton, Onclick_Close,
         Close);

namespace {

/// By the type of the popup, from 1.
const Array<int32_t> Choices[] = {{36, 34, 32, 24, 23, 25, 37}, {35, 33, 30, 29, 31}, {38, 39, 40, 41, 42, 43, 44, 45}};
// The length of the longest list, the one for darts; the choices are thus numbered 0 to 7.
constexpr int32_t MostChoices = 8;
constexpr int32_t SeventhLifePotion = 505; // contents

// Tries the digits in rising order, not in the order of the name: "Item_3" gives 3, but a name
// with both 5 and 2 gives 2. A button's name should therefore hold one digit only. Without a digit
// the first choice is taken.
int32_t ChoiceNamed(const std::string& button) {
    for (int32_t choice = 0; choice < MostChoices; ++choice)
        if (button.find(std::to_string(choice)) != std::string::npos)
            return choice;
    return 0;
}

// Gives null past the end, so a popup may have fewer labels or sprites than its list has items.
// The index must not be negative.
template <class Item> Ref<Item> At(const Array<Ref<Item>>& items, int32_t index) {
    return index < items.Length() ? items[index] : nullptr;
}

} // namespace

void UIIngamePotionOption::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SETITEMHOTKEY, this, &UIIngamePotionOption::SetItemHotkey);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_UPDATEITEMHOTKEY, this, &UIIngamePotionOption::UpdatePotion);
}

void UIIngamePotionOption::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIIngamePotionOption::Init() {
    // Types run from 1 to 3. With the default of -1 the list stays empty, and Reset_PotionOption
    // then draws nothing.
    if (PotionType < LifePotion || PotionType > BulletePotion)
        return Debug::LogWarning("a potion popup has no type");
    // Type 2, mana, becomes key 1 and takes the second list, with five items.
    hotkeyIndex = PotionType - 1;
    potionIndex = Choices[hotkeyIndex];
    POTION_KINDS = potionIndex.Length();
    // Index 6 is the last life potion. The parent of its icon is switched, so the whole entry
    // comes or goes with the content setting.
    if (const Ref<Sprite> seventh = PotionType == LifePotion ? At(Sp_PotionIcon, 6) : nullptr)
        SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(SeventhLifePotion), seventh->Object().Parent());
}

void UIIngamePotionOption::ActivateUI() {
    Reset_PotionOption();
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    gaugeValue = PotionType == LifePotion   ? own.mAutoRecoveryLifeRatio
                 : PotionType == ManaPotion ? own.mAutoRecoveryManaRatio
                                            : 0;
    // Darts have no ratio, so their gauge is left alone.
    if (PotionType == LifePotion || PotionType == ManaPotion)
        Set_Gauge();
}

void UIIngamePotionOption::Reset_PotionOption() {
    // POTION_KINDS is 5 even before Init has filled the list; the smaller of the two numbers keeps
    // the index inside it.
    for (int32_t choice = 0; choice < std::min(POTION_KINDS, potionIndex.Length()); ++choice)
        ShowChoice(choice);
}

void UIIngamePotionOption::ShowChoice(int32_t choice) {
    const int32_t item = potionIndex[choice], amount = Get_ItemAmount(item);
    // The mark follows the character's record, not the last click. A choice with none left gets
    // the disabled colour and an empty label instead of 0.
    SET_ACTIVE_GAMEOBJECT(GET_CURRENT_AVATAR().mItemHotkeyInfo[hotkeyIndex] == item, At(Sp_PotionSelect, choice));
    SET_SPRITE_COLOR(At(Sp_PotionIcon, choice), amount >= 1 ? Colours::White : disableColor);
    SET_LABEL_FIXCOLOR(At(ArrLb_Potion, choice), amount >= 1 ? engine::Format("{0:n0}", amount) : "");
}

int32_t UIIngamePotionOption::Get_ItemAmount(int32_t itemIndex) const {
    return Get_inventoryItemTotalAmount(itemIndex);
}

Array<int32_t> UIIngamePotionOption::Get_ItemAmount() const {
    Array<int32_t> amounts(potionIndex.Length());
    std::ranges::transform(potionIndex, amounts.begin(), [&](int32_t item) { return Get_ItemAmount(item); });
    return amounts;
}

// Gives the position in this popup's list, or -1 if the item is not among its choices.
int32_t UIIngamePotionOption::Get_ArrayPotionIndex(int32_t itemIndex) const {
    const auto found = std::ranges::find(potionIndex, itemIndex);
    return found == potionIndex.end() ? -1 : int32_t(found - potionIndex.begin());
}

// Drinking by itself

void UIIngamePotionOption::Set_Gauge() {
    // The slider works in fractions: a stored 45 sets it to 0.45.
    if (Slider_AutoGuage)
        Slider_AutoGuage->SetValue(float(gaugeValue) * 0.01f);
    SET_LABEL_FIXCOLOR(Label_AutoGuage, engine::Format("{0}%", gaugeValue));
}

void UIIngamePotionOption::OnValueChange_Gauge() {
    if (!Slider_AutoGuage)
        return;
    // Holds the slider between 10 and 90 percent; the value is written back so that handle and
    // label agree.
    Slider_AutoGuage->SetValue(std::clamp(Slider_AutoGuage->Value(), 0.1f, 0.9f));
    SET_LABEL_FIXCOLOR(Label_AutoGuage, engine::Format("{0}%", GaugePercent()));
}

int32_t UIIngamePotionOption::GaugePercent() const {
    // Rounds up, so 0.453 counts as 46 percent. Without a slider the value loaded by ActivateUI is
    // used.
    return Slider_AutoGuage ? int32_t(std::ceil(Slider_AutoGuage->Value() * 100)) : gaugeValue;
}

void UIIngamePotionOption::OnClickCloseButton() {
    // The request carries both ratios, so the one that this popup doesn't edit is sent back as the
    // record has it. Nothing is sent for darts, and the popup is not hidden here.
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    if (PotionType == LifePotion)
        Network().T_AUTO_RECOVERY_RATIO(GaugePercent(), own.mAutoRecoveryManaRatio);
    else if (PotionType == ManaPotion)
        Network().T_AUTO_RECOVERY_RATIO(own.mAutoRecoveryLifeRatio, GaugePercent());
}

// Choosing the item

void UIIngamePotionOption::Onclick_Potion() {
    constexpr int32_t Darts = 2;
    const Ref<SceneObject> clicked = engine::EventSender();
    const int32_t choice = clicked ? ChoiceNamed(clicked->Name()) : 0;
    // A number past the end of a shorter list, such as 7 for life, gives 0 and ends the click.
    const int32_t item = choice < potionIndex.Length() ? potionIndex[choice] : 0;
    // Darts may be put on the key with none in the inventory; a potion needs at least one.
    if (item == 0 || (hotkeyIndex != Darts && Get_ItemAmount(item) <= 0))
        return;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // Choosing what already lies on the key takes it off, which is asked for with item 0.
    const bool takesAway = own.mItemHotkeyInfo[hotkeyIndex] == item;
    // The server counts keys from 1. For darts the current state goes along, so choosing another
    // kind does not itself switch them on or off.
    Network().T_SET_ITEM_HOTKEY(hotkeyIndex + 1, takesAway ? 0 : item, hotkeyIndex == Darts ? own.mBulletState : 0);
}

void UIIngamePotionOption::SetItemHotkey(int32_t type, int32_t) {
    // The type is counted from 1 like PotionType; an answer about another key is left to that
    // key's popup.
    if (type != PotionType)
        return;
    Reset_PotionOption();
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIUseItem)
        hud->UIUseItem->InitializeSetData();
}

void UIIngamePotionOption::UpdatePotion(int32_t) {
    // A hidden popup can skip this, because ActivateUI draws the choices again on opening.
    if (Object().Active())
        Reset_PotionOption();
}
