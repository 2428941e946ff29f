/*
 * Runs the recipe window from showing the materials to revealing the server's answer. ActivateUI
 * loads the recipe, and ResetUI rebuilds the slots, the equipment lists and the flags that
 * MissingMaterial reads. OnclickCombine checks all this and passes StartCombine on as the next
 * step, which sends the request. Server_RecipeCombine takes the answer and starts the routine for
 * success or failure, which ends by showing ObjCompleteBlock. OnclickCombineComplete then ends the
 * craft and builds a fresh view.
 */
#include "ui/contents/production/UIRecipe.h"

#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemWorth.h"
#include "rules/Refusals.h"
#include "rules/TribeChange.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UIRecipe_EquipItemList.h"
#include "ui/contents/production/UIRecipeMaterialSlot.h"
#include "ui/framework/UseUp.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRecipe, UISubPopupBase, AniRecipe, uIRecipeMaterialSlots, ArrSpMaterialGradeBG, ObjMaterial, ObjRate,
         ObjCombineButton, ObjClose, ObjCompleteBlock, Obj_ResultSuccess, Obj_ResultFail, localTextSprite,
         SpResultItemGradeBG, SpResultItemIcon, LbRate, equipMaterialItemList, equipMaterialChangeButtonObj,
         OnclickClose, OnClickEquipMaterialChange, OnclickCombine, OnclickCombineComplete);

namespace {

constexpr int32_t EquipmentPlace = 6, ShownForEach = 3;
// These values index animationName, so they have to keep the order in which AniRecipe returns its
// names.
enum Clips : size_t { NewView, Answered, Succeeded, Failed };

} // namespace

void UIRecipe::Shown() {
    UISubPopupBase::Shown();
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_RECIPE_COMBINE, this, &UIRecipe::Server_RecipeCombine);
}

void UIRecipe::Hidden() {
    Crafting::Hidden();
}

void UIRecipe::Init() {
    // Until this has run the list is empty, and both PlayClip and WaitForClip pass over every
    // clip.
    if (AniRecipe)
        animationName = AniRecipe->Names();
}

void UIRecipe::ActivateUI(int32_t recipe) {
    // Loaded first, because ResetUI takes everything it shows from this record.
    recipeInfo = Data().GET_RECIPE_INFO(recipe);
    Object().SetActive(true);
    ResetUI();
}

void UIRecipe::DeActivateUI() {
    if (equipMaterialItemList)
        equipMaterialItemList->OnClick_ScrollViewClose();
    Object().SetActive(false);
    Close();
}

void UIRecipe::PlayClip(size_t clip) {
    if (AniRecipe && clip < animationName.size())
        AniRecipe->Play(animationName[clip]);
}

Routine UIRecipe::WaitForClip(size_t clip) {
    // Waits for the length of the clip, not for the player itself. Where the clip is missing it
    // returns without waiting, so the result routines still reach their end.
    if (AniRecipe && clip < animationName.size())
        co_await Seconds(AniRecipe->Length(animationName[clip]));
}

// Materials

int32_t UIRecipe::Held(int32_t place) const {
    return Get_inventoryItemTotalAmount(AcceptedItems(recipeInfo, place));
}

void UIRecipe::ResetUI() {
    PlayClip(NewView);
    _isImpossibleCombine = false;
    // Starts as true and can only be lowered by ShowCounted, so one material that is short settles
    // it for the whole recipe.
    _isEnoughmaterial = true;
    _isEnoughRecipe = recipeInfo.mIndex != 0; // the tables may not know it
    resultItemIndex = 0;
    // Both lists are rebuilt from the bag each time, since ShowEquipment only appends to them.
    selectEquipItems.clear();
    verifiedItems.clear();
    // A slot of -1 stands for no equipment chosen; HasJewel, OnclickCombine and NamedSlot all test
    // for it.
    selectEquipItem = {-1, false};
    // The shorter of the two lengths keeps the loop inside both the recipe and the layout.
    const int32_t places = std::min(recipeInfo.mRecipeRes.Length(), uIRecipeMaterialSlots.Length());
    for (int32_t place = 0; place < places; ++place) {
        const int32_t material = recipeInfo.mRecipeRes[place];
        SET_ACTIVE_GAMEOBJECT(material != 0, uIRecipeMaterialSlots[place]);
        // A material of 0 is an unused place: its slot has just been hidden and counts for
        // nothing.
        if (material == 0 || !uIRecipeMaterialSlots[place])
            continue;
        uIRecipeMaterialSlots[place]->Init();
        if (TakesEquipment(recipeInfo, place))
            ShowEquipment(place);
        else
            ShowCounted(place);
    }
    SET_ACTIVE_GAMEOBJECT(false, ObjCompleteBlock);
    SET_ACTIVE_GAMEOBJECT(true, ObjMaterial);
    Cover(false);
    // Has to follow the loop, which fills verifiedItems, and to precede the rate label, which
    // depends on the flag it may change.
    ChooseEquipment();
    refreshRecipeSuccessInfo();
}

void UIRecipe::ShowMaterial(int32_t place, int32_t item) {
    uIRecipeMaterialSlots[place]->Set_ItemInfo(ItemTable().GetItemAtlas(item), ItemIcon(item));
    if (place < ArrSpMaterialGradeBG.Length())
        SET_SPRITE(ArrSpMaterialGradeBG[place], GetItemGradeBGName(item));
}

void UIRecipe::ShowCounted(int32_t place) {
    const int32_t item = recipeInfo.mRecipeRes[place], need = recipeInfo.mRecipeResCount[place];
    const int32_t held = Held(place);
    UIRecipeMaterialSlot& slot = *uIRecipeMaterialSlots[place];
    slot.Set_Dimmed(held < need);
    // Holding 3 of 5 shows "3/5" on a dimmed slot; holding 8 of 5 shows just "5".
    slot.Set_StackItemInfo(held < need ? Format("{0}/{1}", held, need) : std::to_string(need), {});
    _isEnoughmaterial = _isEnoughmaterial && held >= need;
    ShowMaterial(place, item);
}

void UIRecipe::ShowEquipment(int32_t place) {
    std::vector<int32_t> accepted = AcceptedItems(recipeInfo, place);
    // Items for the player's own tribe move to the front, and the order within both groups stays
    // as it was.
    std::ranges::stable_partition(accepted, IsForOwnTribe); // the first one shows
    std::ranges::copy(Get_SelectItemDataList(accepted), std::back_inserter(selectEquipItems));
    // Keeping the unfiltered list as well lets OnclickCombine tell equipment that is not good
    // enough from none at all.
    std::ranges::copy_if(selectEquipItems, std::back_inserter(verifiedItems), [&](const SELECT_ITEM_DATA& item) {
        return ServesRecipe(recipeInfo, place, item.GET_ITEM_FACTOR());
    });
    ShowCandidates(place, accepted.empty() ? 0 : accepted.front());
}

void UIRecipe::ShowCandidates(int32_t place, int32_t item) {
    UIRecipeMaterialSlot& slot = *uIRecipeMaterialSlots[place];
    if (verifiedItems.empty()) {
        const int32_t need = recipeInfo.mRecipeResCount[place];
        _isImpossibleCombine = true;
        slot.Set_Dimmed(true);
        // Improvement is shown threefold, so a highest mImprove of 2 reads as +6 before the slash.
        // The count beside it covers all candidates, though none of them will do.
        slot.Set_CantCombineEquipItem(
            Format("+{0}/{1}", HeightImproveFromList() * ShownForEach, RecipeEquipmentImprove * ShownForEach),
            Format("{0}/{1}", selectEquipItems.size(), need));
    }
    if (place == EquipmentPlace)
        slot.Set_JewelInfo(item, {});
    ShowMaterial(place, item);
}

int32_t UIRecipe::HeightImproveFromList() const {
    // An empty list gives 0.
    int32_t highest = 0;
    for (const SELECT_ITEM_DATA& item : selectEquipItems)
        highest = std::max(highest, item.GET_ITEM_FACTOR().mImprove);
    return highest;
}

// The equipment

/// A single one needs no choice.
void UIRecipe::ChooseEquipment() {
    const size_t count = verifiedItems.size();
    SET_ACTIVE_GAMEOBJECT(count > 1, equipMaterialChangeButtonObj);
    if (count == 1)
        return OnSelectEquipItem(verifiedItems.front());
    // With several to choose from, combining stays blocked until OnSelectEquipItem clears the
    // flag. With none, it is raised here only for a recipe that passes both checks.
    if (count > 1 ||
        (ITEM_EXTENSIONS::Check_IsHundredRecipe(recipeInfo) && ITEM_EXTENSIONS::CheckHaveEquipMaterial(recipeInfo)))
        _isImpossibleCombine = true;
}

void UIRecipe::OnSelectEquipItem(const SELECT_ITEM_DATA& item) {
    selectEquipItem = item;
    // This copy is what OnclickCombine later compares with the bag, to notice whether the piece
    // has changed since the choice.
    const ITEM_FACTOR record = chosen = CopyOf(item.GET_ITEM_FACTOR());
    if (EquipmentPlace < uIRecipeMaterialSlots.Length() && uIRecipeMaterialSlots[EquipmentPlace]) {
        UIRecipeMaterialSlot& slot = *uIRecipeMaterialSlots[EquipmentPlace];
        slot.Set_Dimmed(false);
        ShowMaterial(EquipmentPlace, record.mIndex);
        slot.Set_EquipItemInfo(record);
        slot.Set_JewelInfo(record.mIndex, record.mSocketInfo);
    }
    SET_ACTIVE_GAMEOBJECT(false, equipMaterialChangeButtonObj);
    SET_ACTIVE_GAMEOBJECT(false, equipMaterialItemList);
    // Cleared before the refresh, because the label shows a rate only while this flag is down.
    _isImpossibleCombine = false;
    refreshRecipeSuccessInfo();
}

void UIRecipe::OnClickEquipMaterialChange() {
    const bool takesOne = ITEM_EXTENSIONS::Check_UseRecipeListData(recipeInfo) ||
                          ITEM_EXTENSIONS::Check_IsHundredRecipe(recipeInfo) ||
                          ITEM_EXTENSIONS::CheckHaveEquipMaterial(recipeInfo);
    // The list opens only with at least two pieces to choose from and while no craft is under way.
    if (takesOne && verifiedItems.size() > 1 && !IsBusy() && equipMaterialItemList)
        equipMaterialItemList->Reset(verifiedItems);
}

void UIRecipe::refreshRecipeSuccessInfo() {
    // An mRate of 500000 goes into the text as 50. When something is missing, another text takes
    // the place of the rate.
    SET_LABEL_FIXCOLOR(LbRate, _isImpossibleCombine || !_isEnoughmaterial
                                   ? VDStringTable::Get(11117)
                                   : VDStringTable::Get(11127, float(recipeInfo.mRate) * 0.0001f));
}

// Combining

int32_t UIRecipe::MissingMaterial() const {
    // A missing recipe is reported ahead of missing materials, so the player gets one reason at a
    // time.
    if (!_isEnoughRecipe)
        return 11124_text;
    return _isImpossibleCombine || !_isEnoughmaterial ? 11121_text : 0;
}

bool UIRecipe::HasJewel() const {
    return selectEquipItem.itemSlotIndex >= 0 && HoldsJewels(chosen);
}

void UIRecipe::OnclickCombine() {
    if (IsBusy())
        return;
    const bool isCertain = ITEM_EXTENSIONS::Check_IsHundredRecipe(recipeInfo);
    // The checks run in this order and the first to fail gives its message. A bag with as many
    // items as it has room for is refused before the materials are looked at.
    if (GetCurrInventoryCount() >= GET_CURRENT_AVATAR().mInventoryInfoSize)
        return Global().SHOW_MESSAGE_1(11119);
    // Has to come before MissingMaterial, which would report the same case with its more general
    // text.
    if (isCertain && !selectEquipItems.empty() && verifiedItems.empty())
        return Global().SHOW_MESSAGE_1(11120);
    if (const int32_t reason = MissingMaterial())
        return Global().SHOW_MESSAGE_1(reason);
    if (isCertain && HasJewel())
        return Global().SHOW_MESSAGE_1(11123);
    // The bag may have changed since the choice. The view is then built anew, so that a slot which
    // now holds something else is not sent.
    if (selectEquipItem.itemSlotIndex >= 0 && !IsStillThere(selectEquipItem, chosen)) {
        Refuse(990800_text);
        return ResetUI();
    }
    UseUpFor(ItemForTribe(GET_CURRENT_AVATAR(), recipeInfo.mItemIndex), {selectEquipItem.itemSlotIndex},
             {this, &UIRecipe::StartCombine});
}

/// The server expects a slot for certain recipes and those with a list, whatever they take. For the others it finds the
/// equipment itself, so it is named only where there is a choice.
int32_t UIRecipe::NamedSlot() const {
    const int32_t chosenSlot = selectEquipItem.itemSlotIndex;
    const bool hasList = ITEM_EXTENSIONS::Check_UseRecipeListData(recipeInfo);
    // For these recipes a slot is always sent, so the -1 of no choice becomes 0.
    if (hasList || ITEM_EXTENSIONS::Check_IsHundredRecipe(recipeInfo))
        return std::max(chosenSlot, 0);
    const auto& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    const auto serves = [&](const ITEM_FACTOR& item) { return ServesRecipe(recipeInfo, EquipmentPlace, item); };
    // With slot 12 chosen and two pieces in the bag that serve, 12 is sent; with only one that
    // serves, -1.
    return chosenSlot >= 0 && std::ranges::count_if(bag, serves) > 1 ? chosenSlot : -1;
}

void UIRecipe::StartCombine() {
    const auto& bag = GET_CURRENT_AVATAR().mInventoryInfo;
    // The bag is searched from its end, so the last recipe item with this index is used. The
    // search stops at -1 when none is left.
    int32_t recipe = bag.Length() - 1;
    while (recipe >= 0 && bag[recipe].mIndex != recipeInfo.mIndex)
        --recipe;
    if (recipe < 0)
        return Global().SHOW_MESSAGE_1(11124);
    Await(Network().T_USE_INVENTORY_ITEM(recipe, NamedSlot(), -1));
}

void UIRecipe::Cover(bool isBusy) {
    for (const Ref<SceneObject>& object : {ObjRate, ObjCombineButton, ObjClose})
        SET_ACTIVE_GAMEOBJECT(!isBusy, object);
    // The list is only closed here; the end of the craft does not open it again.
    if (isBusy)
        SET_ACTIVE_GAMEOBJECT(false, equipMaterialItemList);
}

void UIRecipe::Server_RecipeCombine(int32_t workSort, int32_t inventoryslotIndex) {
    constexpr int32_t failure = 1, success = 2, siegeSound = 428_sound, sound = 412_sound;
    // The message reaches every listener, so an answer this window is not waiting for is passed
    // over.
    if (!IsAwaiting())
        return;
    // Any other code ends the craft with no result shown.
    if (workSort != failure && workSort != success)
        return EndCraft();
    const int32_t item = GET_SELECT_ITEM_FACTOR(inventoryslotIndex, false).mIndex;
    // Stays 0 on failure, which gives the plain background below. The icon does not depend on it:
    // it is set whenever the slot holds an item.
    resultItemIndex = workSort == success ? item : 0;
    if (item != 0)
        SET_SPRITE(SpResultItemIcon, ItemTable().GetItemAtlas(item), ItemIcon(item));
    SET_SPRITE(SpResultItemGradeBG, resultItemIndex != 0 ? GetItemGradeBGName(item) : "UI_SLOT_ITEM01");
    PlayClip(Answered);
    Global().PLAY_UI_EFFECT_SOUND(recipeInfo.mIndex == 1531 || recipeInfo.mIndex == 1532 ? siegeSound : sound);
    SetResultCombine(workSort);
    Reveal(workSort == success ? &UIRecipe::SuccessAnimation : &UIRecipe::FailAnimation);
}

void UIRecipe::SetResultCombine(int32_t worksort) {
    constexpr int32_t success = 2;
    const Ref<Atlas> texts = Data().GetTextAtlas();
    // The wording of the result is drawn as sprites, so they take the text atlas before either
    // object is shown.
    for (const Ref<Sprite>& sprite : localTextSprite)
        if (sprite)
            sprite->SetAtlas(texts);
    SET_ACTIVE_GAMEOBJECT(worksort == success, Obj_ResultSuccess);
    SET_ACTIVE_GAMEOBJECT(worksort != success, Obj_ResultFail);
}

Routine UIRecipe::SuccessAnimation() {
    constexpr int32_t sound = 413_sound, precious = 4506, gained = 2;
    // Server_RecipeCombine has already started the Answered clip; without this wait the next one
    // would cut it short.
    co_await WaitForClip(Answered);
    PlayClip(Succeeded);
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await WaitForClip(Succeeded);
    // The news goes out only after the clip has run, and only for this one item.
    if (resultItemIndex == precious)
        Network().T_NEWS(gained, precious, 1, 0, 0);
    SET_ACTIVE_GAMEOBJECT(true, ObjCompleteBlock);
}

Routine UIRecipe::FailAnimation() {
    constexpr int32_t sound = 414_sound;
    co_await WaitForClip(Answered);
    PlayClip(Failed);
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await WaitForClip(Failed);
    // The craft is still open here, as after a success: EndCraft is left to
    // OnclickCombineComplete.
    SET_ACTIVE_GAMEOBJECT(true, ObjCompleteBlock);
}

void UIRecipe::OnclickCombineComplete() {
    EndCraft();
    ResetUI();
}
