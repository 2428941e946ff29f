/*
 * A recipe window in which BASE_ITEM has a slot of its own and every material is simply counted.
 * It replaces the view, the checks before combining and the handling of the answer, while Held,
 * MissingMaterial and StartCombine come from UIRecipe. Its ResetUI fills no equipment lists and
 * hides the button for choosing. After a success it plays one clip and returns to a fresh view by
 * itself; any other answer leads there at once.
 */
#include "ui/contents/production/UIRecipe_LetterMix.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/contents/production/UIRecipeMaterialSlot.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRecipe_LetterMix, UIRecipe, BaseSlot, SpBaseMaterialGradeBG);

namespace {

void ShowHeld(UIRecipeMaterialSlot& slot, int32_t held, int32_t need) {
    slot.Set_Dimmed(held < need);
    // Unlike in the base class, both numbers show even when there is enough. With 3 needed, 0 is
    // dimmed and red, 2 is dimmed but white, and 3 is white and not dimmed.
    slot.Set_StackItemInfo(Format("{0}/{1}", held, need), held < 1 ? Colours::Red : Colours::White);
}

} // namespace

void UIRecipe_LetterMix::SetBaseItem() {
    const int32_t held = Get_inventoryItemTotalAmount(BASE_ITEM);
    // Here the flag speaks for the base item, so MissingMaterial gives its recipe message when
    // none is held. It is set ahead of the return below, so it also holds in a layout without
    // BaseSlot.
    _isEnoughRecipe = held > 0;
    SET_SPRITE(SpBaseMaterialGradeBG, GetItemGradeBGName(BASE_ITEM));
    if (!BaseSlot)
        return;
    BaseSlot->Object().SetActive(true);
    BaseSlot->Init();
    ShowHeld(*BaseSlot, held, 1);
    BaseSlot->Set_ItemInfo(ItemTable().GetItemAtlas(BASE_ITEM), ItemIcon(BASE_ITEM));
}

void UIRecipe_LetterMix::ResetUI() {
    _isImpossibleCombine = false;
    _isEnoughmaterial = true;
    SET_ACTIVE_GAMEOBJECT(false, equipMaterialChangeButtonObj);
    SetBaseItem();
    for (int32_t i = 0; i < std::min(recipeInfo.mRecipeRes.Length(), uIRecipeMaterialSlots.Length()); ++i) {
        const int32_t item = recipeInfo.mRecipeRes[i], need = recipeInfo.mRecipeResCount[i];
        SET_ACTIVE_GAMEOBJECT(item != 0, uIRecipeMaterialSlots[i]);
        if (item == 0 || !uIRecipeMaterialSlots[i])
            continue;
        const int32_t held = Held(i);
        uIRecipeMaterialSlots[i]->Init();
        ShowHeld(*uIRecipeMaterialSlots[i], held, need);
        // One short material keeps this false, whatever the later ones hold.
        _isEnoughmaterial = _isEnoughmaterial && held >= need;
        ShowMaterial(i, item);
    }
    SET_ACTIVE_GAMEOBJECT(false, ObjCompleteBlock);
    SET_ACTIVE_GAMEOBJECT(true, ObjMaterial);
    Cover(false);
    // MissingMaterial then refuses the recipe, as nothing in this view offers a choice that would
    // clear the flag.
    if (ITEM_EXTENSIONS::Check_IsHundredRecipe(recipeInfo) && ITEM_EXTENSIONS::CheckHaveEquipMaterial(recipeInfo))
        _isImpossibleCombine = true;
}

void UIRecipe_LetterMix::OnclickCombine() {
    if (IsBusy())
        return;
    if (GetCurrInventoryCount() >= GET_CURRENT_AVATAR().mInventoryInfoSize)
        return Global().SHOW_MESSAGE_1(11119);
    if (const int32_t reason = MissingMaterial())
        return Global().SHOW_MESSAGE_1(reason);
    // Goes straight to the request, without the base class's checks on a chosen piece and without
    // UseUpFor.
    StartCombine();
}

void UIRecipe_LetterMix::Server_RecipeCombine(int32_t workSort, int32_t) {
    constexpr int32_t success = 2, sound = 433_sound;
    if (!IsAwaiting())
        return;
    // There is no view for a failure: the craft ends and the counts are read anew from the bag.
    if (workSort != success) {
        EndCraft();
        return ResetUI();
    }
    Global().PLAY_UI_EFFECT_SOUND(sound);
    Reveal(&UIRecipe_LetterMix::SuccessAnimation);
}

Routine UIRecipe_LetterMix::SuccessAnimation() {
    // Init takes the names from AniRecipe, so a name in the list means there is a player to use.
    // With none, the craft ends straight away.
    if (!animationName.empty()) {
        co_await PlayThrough(AniRecipe, animationName.front().c_str());
        AniRecipe->Show(animationName.front(), 0);
    }
    // No click is awaited here, so the routine itself has to end the craft before it rebuilds the
    // view.
    EndCraft();
    ResetUI();
}
