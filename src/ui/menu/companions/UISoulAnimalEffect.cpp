/*
 * Shows a soul animal's egg opening, then the animal or item that came out, with extras beside it.
 * After reset the egg is visible and the result hidden; the clip plays the opening, and
 * OnClickSkip cuts it short. Callers must activate the page first, since that clears the extra
 * slots, then set the animal or item, since that starts the list of gains anew, and only then add
 * extras. Leaving destroys the object, so it serves for one opening.
 */
#include "ui/menu/companions/UISoulAnimalEffect.h"

#include "actors/companions/AnimalMotions.h"
#include "actors/model/VDAutomaticLOD.h"
#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/AbilitiesByKind.h"
#include "rules/Eggs.h"
#include "rules/ItemGain.h"
#include "rules/ItemKinds.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/companions/UISoulAnimalTrainer.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISoulAnimalEffect, UIObj, _effectAnim, _effectEggObj, _resultObjs, _egg, _eggPieces, animalNameLabel,
         infoLabel, animalAbilityLabels, invenItem, ExtraSlotRoot, ExtraSlotGrid, OnClickSkip,
         OnClickMoveToSoulAnimalTrainer, OnClickMoveToInven);

namespace {

constexpr int32_t Fanfare = 421_sound;

void Fill(UIInvenItem& slot, const ITEM_FACTOR& item, int32_t amount) {
    slot.SetItemData_New(-1, -1, item, Data().GetItemAtlas(item.mIndex), amount);
}

std::string WordsAbout(int32_t item) {
    constexpr int32_t lines = 10;
    std::string words;
    for (int32_t line = 1; line <= lines; ++line)
        if (const std::string& more = ItemTable().GET_DESCRIPTION_WITH_ITEM_DATA(item, line); !more.empty())
            words += (words.empty() ? "" : " ") + more;
    return words;
}

} // namespace

void UISoulAnimalEffect::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    reset();
    UIObj::Initialize(depth);
}

void UISoulAnimalEffect::ActivateUI() {
    reset();
    UIObj::ActivateUI();
    if (_effectAnim)
        _effectAnim->Play();
}

void UISoulAnimalEffect::DeActivateUI() {
    UIObj::DeActivateUI();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->RemoveCurrentSceneUIPrefabs(this);
    Destroy(Object());
}

void UISoulAnimalEffect::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UISoulAnimalEffect::DeActivateUI);
}

/// Whoever leaves before the egg has opened is told.
void UISoulAnimalEffect::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    if (_resultObjs && !_resultObjs->Active())
        TellGains(obtained);
}

void UISoulAnimalEffect::reset() {
    if (_effectAnim)
        _effectAnim->Stop();
    SET_ACTIVE_GAMEOBJECT(true, _effectEggObj);
    SET_ACTIVE_GAMEOBJECT(false, _resultObjs);
    ClearExtraItemSlots();
}

void UISoulAnimalEffect::SetEgg(int32_t eggItemIndex) {
    constexpr int32_t pieces[] = {0, 1, 2, 3, 4, 5, 1, 3}; // some pictures serve twice
    // The first egg is kind 1 and the next kind 2; whatever is no soul animal egg also counts as
    // 1. Kind 1 has names without a number, UI_img_pet_egg and piece00, where kind 3 has
    // UI_img_pet_egg_3 and 3_piece00.
    const int32_t kind = IsSoulAnimalEgg(eggItemIndex) ? eggItemIndex - FIRST_SOUL_ANIMAL_EGG + 1 : 1;
    SET_SPRITE(_egg, kind == 1 ? "UI_img_pet_egg" : Format("UI_img_pet_egg_{0}", kind));
    const std::string prefix = kind == 1 ? "piece" : Format("{0}_piece", kind);
    // Runs to the shorter of layout and table; the eighth piece gets picture 03.
    for (int32_t i = 0; i < std::min(_eggPieces.Length(), int32_t(std::size(pieces))); ++i)
        SET_SPRITE(_eggPieces[i], Format("{0}{1:D2}", prefix, pieces[i]));
}

// What was in it

void UISoulAnimalEffect::Set_ObtainedSoulAnimal(const ITEM_FACTOR& animal) {
    obtained = {animal};
    SET_ACTIVE_GAMEOBJECT(false, invenItem);
    SET_LABEL_FIXCOLOR(infoLabel, VDStringTable::Get(11278));
    // loadAnimal reads modelTypeIndex, so this has to come first.
    modelTypeIndex = GetAnimalModelType(animal.mIndex);
    loadAnimal();
    SET_LABEL_FIXCOLOR(animalNameLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(animal.mIndex));
    set_AbilityLabel(animal);
    Global().PLAY_UI_EFFECT_SOUND(Fanfare);
}

void UISoulAnimalEffect::Set_ObtainedItem(const ITEM_FACTOR& item) {
    obtained = {item};
    // An animal shown earlier would otherwise stand beside the item.
    Destroy(model);
    Global().PLAY_UI_EFFECT_SOUND(Fanfare);
    SET_LABEL_FIXCOLOR(infoLabel, VDStringTable::Get(11824));
    SET_LABEL_FIXCOLOR(animalNameLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(item.mIndex));
    SET_ACTIVE_GAMEOBJECT(true, invenItem);
    if (invenItem)
        Fill(*invenItem, item, -1);
    set_AbilityLabel(item);
}

void UISoulAnimalEffect::loadAnimal() {
    constexpr int32_t motion = 2, small = 7; // whose model was made ten times as large
    // The old model goes first, so a second call does not leave two. The new one hangs on
    // _resultObjs and therefore stays hidden until the result shows.
    Destroy(model);
    model = _resultObjs ? AssetLoad::CreateAnimalSkinLoad(modelTypeIndex, 1) : nullptr;
    if (!model)
        return;
    model->Attach(_resultObjs, {-40, -200, -300});
    model->SetAngles({0, 145, 0});
    model->SetScale(modelTypeIndex == small ? 300 : 3000);
    // All its parts take the layer of the result, so that they are drawn along with it.
    model->SetLayerOfAll(_resultObjs->Layer());
    if (const Ref<VDAutomaticLOD> detail = model->Get<VDAutomaticLOD>())
        detail->SetEnabled(false);
    PlayAnimalMotion("UISoulAnimalEffect", model->Get<ClipPlayer>(), modelTypeIndex, 1, motion);
}

void UISoulAnimalEffect::set_AbilityLabel(const ITEM_FACTOR& itemFactor) {
    const bool isAnimal = IsKind(itemFactor.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL);
    const std::span<const E_STAT_TYPE> kinds = Get_AnimalStatHave(itemFactor.mIndex);
    Abilities abilities(kinds.begin(), kinds.end());
    ITEM_FACTOR grown = itemFactor; // a young one gives nothing yet
    // Raised, on a copy, to the most experience its improvement allows. The labels thus show what
    // the animal gives when fully grown, while the experience in the caller's record stays as it
    // is.
    grown.mExperience = isAnimal ? Data().GetMaxAnimalExperience(grown.mIndex, grown.mImprove) : 0;
    for (int32_t i = 0; i < animalAbilityLabels.Length(); ++i) {
        const Ref<Label>& label = animalAbilityLabels[i];
        // An animal with two abilities and four labels fills 0 and 1 and hides 2 and 3; an item
        // has its description in label 0 and the others hidden.
        const bool has = isAnimal ? i < std::ssize(abilities) : i == 0;
        if (!isAnimal)
            SET_LABEL_FIXCOLOR(label, WordsAbout(itemFactor.mIndex));
        else if (has)
            SET_LABEL_FIXCOLOR(label, Format("{0}\n[F3D594]{1}[-]", Get_AbiltyName(int32_t(abilities[size_t(i)])),
                                             VDStringTable::Get(992958, AbilityValue(grown, abilities, i))));
        SET_ACTIVE_GAMEOBJECT(has, label);
    }
}

// What came with it

void UISoulAnimalEffect::AddExtraItem(const ITEM_FACTOR& item) {
    // Noted even when there is no slot for it, so that Hidden can still tell of it.
    obtained.push_back(item);
    const Ref<UIInvenItem> slot = FreeSlot();
    if (!slot)
        return;
    Fill(*slot, item, item.mDuplication);
    SET_ACTIVE_GAMEOBJECT(true, slot);
    SET_ACTIVE_GAMEOBJECT(true, ExtraSlotRoot);
    ExtraSlotGrid->Layout();
}

Ref<UIInvenItem> UISoulAnimalEffect::FreeSlot() {
    constexpr float size = 0.7454545f;
    // A slot counts as free while it is hidden, so the caller must show the one it gets before
    // asking again; otherwise the next item would overwrite it.
    for (const Ref<UIInvenItem>& slot : ExtraSlots)
        if (!slot->Object().Active())
            return slot;
    const auto made = MakeScreen<UIInvenItem>(TemplateName("InvenItem/InvenItem_new"),
                                              ExtraSlotGrid ? &ExtraSlotGrid->Object() : nullptr);
    if (!made)
        return {};
    made->Object().SetScale(size);
    return ExtraSlots.emplace_back(made);
}

// The slots are hidden and kept, for FreeSlot to hand out again.
void UISoulAnimalEffect::ClearExtraItemSlots() {
    for (const Ref<UIInvenItem>& slot : ExtraSlots)
        SET_ACTIVE_GAMEOBJECT(false, slot);
    SET_ACTIVE_GAMEOBJECT(false, ExtraSlotRoot);
}

// Buttons

void UISoulAnimalEffect::OnClickSkip() {
    // Sets by hand the state that follows the opening. With the result switched on, Hidden has no
    // gains left to tell.
    if (_effectAnim)
        _effectAnim->Stop();
    SET_ACTIVE_GAMEOBJECT(false, _effectEggObj);
    SET_ACTIVE_GAMEOBJECT(true, _resultObjs);
}

void UISoulAnimalEffect::Leave(int32_t type) {
    // The trainer page is told before DeActivateUI gives this object up.
    if (const auto trainer = UIController::Find<UISoulAnimalTrainer>("UISoulAnimalTrainer"))
        trainer->DoneUISoulAnimalHachingEffect(type);
    DeActivateUI();
}

void UISoulAnimalEffect::OnClickMoveToInven() {
    constexpr int32_t toCharacter = 1;
    Leave(toCharacter);
    // This object has been passed to Destroy by now, so only other screens are used from here on.
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->Mainmenu)
        hud->Mainmenu->OpenCharacterPage();
}
