/*
 * Runs the screen that combines two costumes. A costume picked in the list opens the detail popup,
 * whose buttons call Register for the main or the material place. Each registration keeps a copy
 * of the bag's record in chosen, from which the options and a preview of the result are drawn. The
 * combine press checks the choice again and sends it; UpdateCostumeDataInfo recognises the answer
 * and starts ShowCombined. The result then stays until the player puts it away, and reset brings
 * everything back to the start.
 */
#include "ui/character/upgrade/UICostumeCombine.h"

#include "assets/AssetLoad.h"
#include "core/E_STAT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/AbilitiesByKind.h"
#include "rules/Costumes.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilityNames.h"
#include "rules/Refusals.h"
#include "ui/character/stats/UIStatisticsSet.h"
#include "ui/character/upgrade/UICostumeInfoPopup.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UICostumeCombine, UIObj, _effectAnim, _combineCostLabel, _combineBtnSpr, _combineBtnCollider, _scrollView,
         _detailInfoPopup, _blockBG, _costumeSlotItem, _beforCostumeOptions, _resultCostumeOptions, saleObj, saleLabel,
         resultItem, resultItemName, _costumeSprBg, _costumeSprIcon, _resultCostumeOptionArrowSpr,
         OnClickCostumeCombineGo, OnClickResultCombine);

namespace {

// The switch is read on each call. Initialize loads clips under the names that hold at that
// moment, and later calls to Play ask by name again.
bool IsNewLook() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(328);
}
const char* CombineStartAnim() {
    return IsNewLook() ? "UI_Clothes_Combine_Compose" : "Costume_recipe_ani";
}
const char* CombineInitAnim() {
    return IsNewLook() ? "UI_Clothes_Combine_StartFade" : "Costume_recipe_ani01";
}
const char* CombineResultAnim() {
    return IsNewLook() ? "UI_Clothes_Combine_Result" : "";
}

} // namespace

// Life

void UICostumeCombine::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    ShowSale();
    if (_scrollView)
        _scrollView->Initialize(*this);
    if (_detailInfoPopup)
        _detailInfoPopup->initialize();
    // An empty name is passed over, and without a player nothing is loaded. Each clip is added
    // under the very name that Play and Length use later.
    for (const char* name : {CombineStartAnim(), CombineInitAnim(), CombineResultAnim()})
        if (const Ref<Clip> clip = _effectAnim && *name ? AssetLoad::LoadCostumeCombineAnimation(name) : nullptr)
            _effectAnim->Add(clip, name);
    UIObj::Initialize(depth);
}

void UICostumeCombine::ShowSale() {
    // Filled once, from Initialize. The combine press asks for the cost anew, so the label is for
    // display only. A cost of 12000 reads "12,000".
    const CONTENTS_DATA& sale = Data().GET_CONTENTS_DATA(2001);
    SET_ACTIVE_GAMEOBJECT(sale.mActive, saleObj);
    SET_LABEL_FIXCOLOR(saleLabel, Format("{0}%", sale.GetOption(0)));
    SET_LABEL_FIXCOLOR(_combineCostLabel, Format("{0:#,##0}", COSTUME_COMBINE_COST()));
}

void UICostumeCombine::ActivateUI() {
    UIObj::ActivateUI();
    reset();
    if (_detailInfoPopup)
        _detailInfoPopup->Reset(); // may have been left open
}

void UICostumeCombine::reset() {
    _currSelectCostumeItemIndex = _currSelectCostumeInvenInfoIndex = -1;
    showsResult = false;
    // Uses Empty and not SetClearSelectItem, which does nothing while busy and itself calls reset
    // once both places are empty.
    for (const Place place : {Main, Material})
        Empty(place);
    _currCombineStep = S1_MAIN_NOT_REGIST;
    HideOptions(_beforCostumeOptions);
    HideResult();
    EndCraft();
    if (_effectAnim)
        _effectAnim->Play(CombineInitAnim());
    if (_scrollView) {
        _scrollView->Reset();
        _scrollView->refresh_ListView();
    }
}

void UICostumeCombine::Cover(bool isBusy) {
    // Being busy outranks the choice: the cover is up and the button locked even though both
    // places are filled.
    SET_ACTIVE_GAMEOBJECT(isBusy, _blockBG);
    setCombineBtnState(isBusy                  ? BTN_S2_COMBINE_STAT
                       : isPossibleToCombine() ? BTN_S1_ALL_REGIST
                                               : BTN_S0_NOT_ALL_REGIST);
}

/// Dark while something is missing; a press then says what.
void UICostumeCombine::setCombineBtnState(ButtonState state) {
    // In the order of ButtonState: grey, untinted, red. The touch area goes off only for the last,
    // so a grey button still takes the press that explains what is missing.
    constexpr Color tints[] = {{0.5f, 0.5f, 0.5f}, {1, 1, 1}, {1, 0, 0}};
    SET_SPRITE_COLOR(_combineBtnSpr, tints[state]);
    SET_ENABLE_BOXCOLLIDER(state != BTN_S2_COMBINE_STAT, _combineBtnCollider);
}

// Choosing

void UICostumeCombine::SetSelectItem(int32_t currSelectScrollviewItemIndex, int32_t currSelectItemIndex,
                                     int32_t currSelectItemInvenInfoIndex) {
    constexpr int32_t combines = 10;
    if (IsBusy())
        return;
    // Stored before the check for negatives, so a call with -1 clears the selection. Register then
    // finds nothing to place, and no popup opens.
    _currSelectCostumeItemIndex = currSelectItemIndex;
    _currSelectCostumeInvenInfoIndex = currSelectItemInvenInfoIndex;
    if (currSelectItemIndex < 0 || currSelectItemInvenInfoIndex < 0)
        return;
    if (_scrollView)
        _scrollView->OnCurrSelectItem(currSelectScrollviewItemIndex);
    if (_detailInfoPopup)
        _detailInfoPopup->SetActive(true, combines, -1, currSelectItemInvenInfoIndex,
                                    Data().GetItemAtlas(currSelectItemIndex), false);
}

void UICostumeCombine::Register(Place place) {
    const int32_t item = _currSelectCostumeItemIndex, slot = _currSelectCostumeInvenInfoIndex;
    if (IsBusy() || item < 0 || slot < 0)
        return;
    // Compares slots of the bag, not item numbers: two costumes of the same number may be
    // combined, but one costume cannot fill both places. An empty place holds -1 and never
    // matches, as slot is at least 0 here.
    if (slot == MainCostumeInvenIndex() || slot == MaterialCostumeInvenIndex())
        return Global().SHOW_MESSAGE_1(100582);
    _registerdCombineItemInfoIndexs[place] = {0, slot, item};
    // A copy of the record as it is now. IsUnchanged holds the bag against it before the request
    // goes out.
    chosen[place] = CopyOf(Registered(place));
    const bool complete = isPossibleToCombine();
    // This check needs both copies, so it comes after the new one is stored. On refusal only the
    // place just filled is emptied; the other costume stays, and so does the popup, for another
    // try.
    if (complete && IsRegisteredCostumeCombineSameTime(chosen[Main], chosen[Material])) {
        SetClearSelectItem(place);
        _currCombineStep = place == Main ? S1_MAIN_NOT_REGIST : S2_MATERIAL_NOT_REGIST;
        return Global().SHOW_MESSAGE_1(100584);
    }
    // With one place filled, the step names the one still missing. If the material comes first,
    // the step is S1_MAIN_NOT_REGIST, and a press on combine asks for the main costume.
    _currCombineStep = complete ? S3_ALL_REGIST : place == Main ? S2_MATERIAL_NOT_REGIST : S1_MAIN_NOT_REGIST;
    ShowPlace(place);
    ShowChosen();
    if (_detailInfoPopup)
        _detailInfoPopup->Reset();
}

void UICostumeCombine::SetClearSelectItem(int32_t costumeItemSlotIndex) {
    // The number comes from a tapped slot, so its range is checked before it is turned into a
    // Place.
    if (IsBusy() || costumeItemSlotIndex < Main || costumeItemSlotIndex > Material || !Has(Place(costumeItemSlotIndex)))
        return;
    Empty(Place(costumeItemSlotIndex));
    // With one costume left its options are drawn again; with none left the whole screen starts
    // over.
    if (!Has(Main) && !Has(Material))
        return reset();
    ShowChosen();
}

void UICostumeCombine::Empty(Place place) {
    _registerdCombineItemInfoIndexs[place].Init();
    ShowPlace(place);
}

void UICostumeCombine::ShowPlace(Place place) {
    const ITEM_FACTOR item = Registered(place);
    _costumeSlotItem[place]->tapped = [this](const UIInvenItem& slot) { SetClearSelectItem(slot.currentIndex); };
    _costumeSlotItem[place]->SetCostumeCombineItemData(place, item.mIndex,
                                                       _registerdCombineItemInfoIndexs[place].inventoryInfoIndex,
                                                       Has(place) ? Data().GetItemAtlas(item.mIndex) : nullptr);
    SET_ACTIVE_GAMEOBJECT(Has(place), _costumeSlotItem[place]);
    // Only one of the two looks has pictures of its own for the slots; the other is done here.
    if (_costumeSprIcon.Length() == 0)
        return;
    SetCostumeGradeBgSpr(_costumeSprBg[place], Has(place) ? Data().GET_MAX_COSTUME_OptionCount(item) : 1);
    ShowItemIcon(_costumeSprIcon[place], item.mIndex);
}

/// What the main costume has, and what it would have.
void UICostumeCombine::ShowChosen() {
    // Taken away first, because a preview from an earlier pair would otherwise stay when one of
    // the costumes is removed. A material alone shows no options at all.
    HideResult();
    if (isPossibleToCombine())
        ShowResult(CostumeCombineSampleResult(chosen[Main], chosen[Material]));
    else if (Has(Main))
        ShowOptions(_beforCostumeOptions, chosen[Main], GetOptionTypes(chosen[Main]), ColorDefault);
    else
        HideOptions(_beforCostumeOptions);
    if (_scrollView)
        _scrollView->ResetSortItemListData();
    Cover(false);
}

// Options

UICostumeCombine::Options UICostumeCombine::GetOptionTypes(const ITEM_FACTOR& item) {
    // The same type may stand in the list twice. ShowOptions relies on this to split a strong
    // bonus over two rows.
    Options options, extras;
    ListAbilities(options, item, false);
    ListCostumeExtras(extras, item);
    options.insert(options.end(), extras.begin(), extras.end());
    return options;
}

std::string UICostumeCombine::ValueOf(const ITEM_FACTOR& item, E_STAT_TYPE option, bool isHalf) {
    using enum E_STAT_TYPE;
    // Halved before formatting: a CriticalDamageIncrease of 15 spread over two rows reads "+7.5%"
    // in each.
    const float value = Data().Get_CostumeItemStatistics(option, item) * (isHalf ? 0.5f : 1);
    switch (option) {
    case E18_C_Critical:
    case E20_C_StunResist:
        return Format("+{0:n1}", value);
    case E19_C_ExtraDefense:
        return Format("+{0:n0}", value);
    case E28_CriticalDamageIncrease:
    case E29_CriticalDamageDecrease:
    case E30_DamageIncrease:
    case E31_DamageDecrease:
        return Format("+{0:n1}%", value);
    default:
        return Format("{0:n0}", value);
    }
}

void UICostumeCombine::HideOptions(const Rows& rows) {
    for (const Ref<UIStatisticsSet>& row : rows)
        SET_ACTIVE_GAMEOBJECT(false, row);
}

/// Those that the other costume lacks have a colour of their own. A strong bonus takes two rows, with half of it in
/// each.
void UICostumeCombine::ShowOptions(const Rows& rows, const ITEM_FACTOR& item, Options others, const Color& different) {
    const Options options = GetOptionTypes(item);
    // All rows go off first, so that a shorter list leaves none of the longer one before it.
    // Options beyond the number of rows are not shown.
    HideOptions(rows);
    for (size_t i = 0; i < std::min(options.size(), size_t(rows.Length())); ++i) {
        const Ref<UIStatisticsSet>& row = rows[int32_t(i)];
        // Each match is used up, which is why others is taken by value. If the item has A, A, B
        // and the other has A, B, the first A and the B count as the same, and the second A gets
        // the different colour.
        const auto same = std::ranges::find(others, options[i]);
        const bool isHalf = std::ranges::count(options, options[i]) > 1;
        SET_LABEL_FIXCOLOR(row->statisticsName, FindValidAbilitiesName(options[i], -1, -1, -1, {}));
        SET_LABEL(row->statisticsValue, ValueOf(item, options[i], isHalf),
                  same == others.end() ? different : ColorDefault);
        SET_ACTIVE_GAMEOBJECT(true, row);
        if (same != others.end())
            others.erase(same);
    }
}

void UICostumeCombine::ShowResult(const ITEM_FACTOR& result) {
    const Options before = GetOptionTypes(chosen[Main]), after = GetOptionTypes(result);
    const bool compares = IsNewLook();
    // Each side is compared with the other: the main costume's rows mark what would be lost, the
    // result's rows what would be gained. Only the new look uses colours for this.
    ShowOptions(_beforCostumeOptions, chosen[Main], after, compares ? ColorRemove : ColorDefault);
    ShowOptions(_resultCostumeOptions, result, before, compares ? ColorAdded : ColorDefault);
    // One arrow for each option of the result; with three options, arrows 0 to 2 show and the rest
    // are hidden.
    for (int32_t i = 0; i < _resultCostumeOptionArrowSpr.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(i < int32_t(after.size()), _resultCostumeOptionArrowSpr[i]);
    if (resultItem)
        resultItem->SetItemData_New(0, -1, result, Data().GetItemAtlas(result.mIndex));
    SET_ACTIVE_GAMEOBJECT(true, resultItem);
    SET_LABEL_FIXCOLOR(resultItemName, ITEM_EXTENSIONS::GetName(result));
}

void UICostumeCombine::HideResult() {
    HideOptions(_resultCostumeOptions);
    for (const Ref<Sprite>& arrow : _resultCostumeOptionArrowSpr)
        SET_ACTIVE_GAMEOBJECT(false, arrow);
    SET_ACTIVE_GAMEOBJECT(false, resultItem);
    SET_LABEL_FIXCOLOR(resultItemName, "");
}

// Combining

void UICostumeCombine::OnClickCostumeCombineGo() {
    if (IsBusy())
        return;
    if (_currCombineStep != S3_ALL_REGIST)
        return Global().SHOW_MESSAGE_1(_currCombineStep == S1_MAIN_NOT_REGIST ? 100576_text : 100577_text);
    // Removing a costume by a tap leaves the step as it was, so S3_ALL_REGIST can stand with a
    // place empty. This looks at the places themselves.
    if (!isPossibleToCombine()) {
        Global().SHOW_MESSAGE_1(100583);
        return reset();
    }
    if (!Check_HaveCash(COSTUME_COMBINE_COST()))
        return Global().SHOW_MESSAGE_1(100578);
    // The bag may have changed since the costumes were registered. The choice is then dropped, as
    // its copies and the preview no longer fit, and nothing is sent.
    if (!IsUnchanged(Main) || !IsUnchanged(Material)) {
        Refuse(990800_text);
        return reset();
    }
    Await(Network().T_USE_INVENTORY_ITEM(MainCostumeInvenIndex(), MaterialCostumeInvenIndex(), -1));
}

/// Costumes with the same number differ in their options.
bool UICostumeCombine::IsUnchanged(Place place) const {
    // Registered reads the bag anew, while chosen is the copy from Register. A difference in
    // either of the two extra fields counts as a change.
    const ITEM_FACTOR now = Registered(place);
    return IsStillThere({_registerdCombineItemInfoIndexs[place].inventoryInfoIndex, false}, chosen[place]) &&
           now.mExperience == chosen[place].mExperience && now.mImproveSafeDate == chosen[place].mImproveSafeDate;
}

/// Only the main costume's own record is the answer: much else comes into the bag meanwhile.
void UICostumeCombine::UpdateCostumeDataInfo(const ITEM_FACTOR& resultCostumeItem) {
    // The wait ends only for a record with the main costume's item number. Others that come while
    // busy are passed over, since ShowCombined refreshes the list itself; at rest they refresh it
    // at once.
    if (IsAwaiting() && resultCostumeItem.mIndex > 0 && resultCostumeItem.mIndex == MainCostumeItemIndex())
        Reveal(&UICostumeCombine::ShowCombined, resultCostumeItem);
    else if (!IsBusy() && _scrollView)
        _scrollView->ResetSortItemListData();
}

// The record is taken by value because the routine pauses during the animation, when the caller's
// record may be gone.
Routine UICostumeCombine::ShowCombined(ITEM_FACTOR result) {
    Global().PLAY_UI_EFFECT_SOUND(IsNewLook() ? 447 : 415);
    ShowResult(result);
    co_await PlayThrough(_effectAnim, CombineStartAnim());
    // Emptied only after the animation, so both costumes stay in view while it plays.
    // SetClearSelectItem would not do here, as it can lead to reset, which hides the result.
    for (const Place place : {Main, Material})
        Empty(place);
    if (_scrollView)
        _scrollView->ResetSortItemListData();
    if (_effectAnim)
        _effectAnim->Play(CombineResultAnim());
    // Set last, so a press during the animation does not put the result away early.
    showsResult = true;
}

void UICostumeCombine::OnClickResultCombine() {
    if (!showsResult)
        return;
    // Cleared before the routine starts, so a second press during its pause does not start
    // another.
    showsResult = false;
    if (IsNewLook())
        reset();
    else
        Run(ClearThenReset());
}

/// In the old look, the empty places show for a moment first.
Routine UICostumeCombine::ClearThenReset() {
    constexpr float more = 0.1f;
    HideOptions(_beforCostumeOptions);
    HideResult();
    SET_ACTIVE_GAMEOBJECT(false, _blockBG);
    // Waits for the length of the clip and a tenth of a second more: 0.6 seconds for a clip of
    // 0.5, or just 0.1 without a player.
    co_await Seconds((_effectAnim ? _effectAnim->Length(CombineInitAnim()) : 0) + more);
    reset();
}
