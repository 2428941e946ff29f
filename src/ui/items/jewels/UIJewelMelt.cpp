/*
 * Tries to raise a jewel by a step, using up a material, and plays the outcome. ActivateUI takes
 * the jewel from a bag slot and settles meltType, on which the material, the amounts and the
 * failure clip depend. OnClick_Melt sends the request unless Refusal has a reason against it; the
 * answer comes as a broadcast, to one overload of Set_Result for success and to the other for
 * failure. Both play the same suspense before the result. Closing the result starts over with
 * another jewel of the same kind, or destroys the screen when there is none to go on with.
 */
#include "ui/items/jewels/UIJewelMelt.h"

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
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/Refusals.h"
#include "rules/SinItems.h"
#include "rules/Skills.h"
#include "rules/UpgradeMaterials.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/jewels/JewelColours.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIJewelMelt, Component, animMelt, animMeltSuccess, animMeltFail, animMeltFail02, sprJewel, sprJewelSlot,
         sprJewelSkill, lbMeltCost, lbJewelAmount, lbStoneAmount, sprMaterial, sprMaterialSlot, sprJewelSuccess,
         sprJewelSuccessSlot, sprJewelSuuccessSkill, LbjewelSuccessLvFrom, LbjewelSuccessLvTo, LbSpecialOption,
         sprJewelFail, sprJewelFailIcon, SprJewelFailSkill, rays, superEffectObj, BlockObj, OnClick_Melt, Close,
         OnClick_CloseResultPop);

namespace {

enum Sound : int32_t { Tension = 425_sound, Success = 426_sound, Loss = 427_sound };
enum Result : int32_t { Raised = 1, Failed = 4, Polished = 89 };
constexpr const char *Working = "UI_Jewelry", *Succeeding = "UI_Jewelry_success", *Failing = "UI_Jewelry_fail";
constexpr int32_t Sand[] = {1053, 1052}, DragonBalls[] = {1515, 1516};

/// There is no next step.
bool IsMaxLevel(int32_t jewel) {
    // Takes the last digit of the index as the step: an index ending in 3 counts as step 3.
    return jewel % 10 > MELT_JEWEL_STEP_7;
}

void Rewind(const Ref<ClipPlayer>& player, const char* clip) {
    if (!player)
        return;
    player->Show(clip, 0);
    player->Stop();
}

} // namespace

// Life

void UIJewelMelt::Shown() {
    Crafting::Shown();
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::UI_UPDOWN_ITEM, this, &UIJewelMelt::OnRaised);
    // Two overloads listen to the same message, one with the resulting item and one without, and
    // the casts are needed to say which is meant.
    BroadCastMessenger::AddListener(Id::SERVER_R_JEWEL_LEVELUP_RESULT, this,
                                    static_cast<void (UIJewelMelt::*)(int32_t)>(&UIJewelMelt::Set_Result));
    BroadCastMessenger::AddListener(Id::SERVER_R_JEWEL_LEVELUP_RESULT, this,
                                    static_cast<void (UIJewelMelt::*)(int32_t, ITEM_FACTOR)>(&UIJewelMelt::Set_Result));
    // Goes past the test in Close, so the screen also ends while an attempt is running.
    BroadCastMessenger::AddListener(Id::UI_DEAD, this, &UIJewelMelt::DeActivateUI);
}

void UIJewelMelt::Init() {
    EndCraft();
    Rewind(animMelt, Working);
    Rewind(animMeltSuccess, Succeeding);
    Rewind(animMeltFail, Failing);
    Rewind(animMeltFail02, Failing);
    SET_ACTIVE_GAMEOBJECT(true, animMelt);
    for (const Ref<ClipPlayer>& result : {animMeltSuccess, animMeltFail, animMeltFail02})
        SET_ACTIVE_GAMEOBJECT(false, result);
    // Leaves the screen without a jewel, so ActivateUI has to come after Init and not before it.
    jewelInvenSlotIndex = -1;
}

void UIJewelMelt::DeActivateUI() {
    SafeDestroy(Object());
}

void UIJewelMelt::Close() {
    // Ignored during an attempt, which would otherwise lose the screen that shows its result.
    if (!IsBusy())
        OnClick_ForceClose();
}

void UIJewelMelt::OnClick_ForceClose() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    const Ref<UIEquiment_new> tab = window ? window->equipMentContents : nullptr;
    if (tab && tab->equipmentItemInfo)
        tab->equipmentItemInfo->OnInvenUseItem(0);
    DeActivateUI();
}

void UIJewelMelt::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(isBusy, BlockObj);
}

// The jewel

void UIJewelMelt::ActivateUI(int32_t jewelSlotIndex) {
    const ITEM_FACTOR jewel = GET_SELECT_ITEM_FACTOR(jewelSlotIndex, false);
    jewelInvenSlotIndex = jewelSlotIndex;
    // Remembered beside the slot, so that Refusal can tell when the slot holds something else by
    // then.
    jewelItemIndex = jewel.mIndex;
    // Must be settled before ShowMaterial, which reads it directly and through Materials.
    meltType = RisesWithScales(jewelItemIndex) ? MELT_TYPE::SUPER_MELT : MELT_TYPE::NORMAL_MELT;
    for (const Ref<Sprite>& icon : {sprJewel, sprJewelFailIcon})
        ShowItemIcon(icon, jewelItemIndex);
    for (const Ref<Sprite>& skill : {sprJewelSkill, SprJewelFailSkill, sprJewelSuuccessSkill})
        ShowJewelSkill(skill, jewelItemIndex);
    ShowGradeFrame(sprJewelSlot, jewel);
    ShowMaterial();
    ShowSilverCost(lbMeltCost, JEWEL_MELT_COST);
    const Color dust = FromBytes(ColoursOfJewel(ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(jewelItemIndex)).dust);
    SET_SPRITE_COLOR(sprJewelFail, dust);
    for (const Ref<Sprite>& light : rays)
        SET_SPRITE_COLOR(light, dust);
    Object().SetActive(true);
}

std::span<const int32_t> UIJewelMelt::Materials() const {
    // The spans point at constants that live as long as the program, so callers may keep them.
    return meltType == MELT_TYPE::SUPER_MELT ? std::span(DragonBalls) : std::span(Sand);
}

void UIJewelMelt::ShowMaterial() {
    // One of the two materials stands for both in the picture, while the amount below is asked for
    // the whole pair.
    constexpr int32_t sand = 1052, dragonBall = 1515;
    const bool isGreat = meltType == MELT_TYPE::SUPER_MELT;
    const int32_t material = isGreat ? dragonBall : sand;
    ShowItemIcon(sprMaterial, material);
    SET_SPRITE(sprMaterialSlot, GetItemGradeBGName(material));
    // With 3 such jewels in the bag, a great attempt shows "3/2", what is there and what it takes;
    // a plain one shows "3" and leaves the second value out.
    SET_LABEL_FIXCOLOR(lbJewelAmount,
                       Format(isGreat ? "{0}/{1}" : "{0}", Get_inventoryItemTotalAmount(jewelItemIndex), 2));
    SET_LABEL_FIXCOLOR(lbStoneAmount,
                       Format(isGreat ? "{0}/{1}" : "{0}", Get_inventoryItemTotalAmount(Materials()), 1));
    SET_ACTIVE_GAMEOBJECT(isGreat, superEffectObj);
}

// An attempt

int32_t UIJewelMelt::Refusal() const {
    // The first reason found is the one the player is told, and 0 means that nothing stands in the
    // way. The slot is checked first, as the remaining tests rely on the remembered jewel.
    if (GET_SELECT_ITEM_FACTOR(jewelInvenSlotIndex, false).mIndex != jewelItemIndex)
        return 990800_text;
    if (!Check_HaveSilverCoin(JEWEL_MELT_COST))
        return 10782_text;
    if (Get_InventoryEmptySlotIndex(jewelItemIndex, 1) == -1)
        return 10783_text;
    if (Get_InventoryInfoSlotIndex(Materials()) == -1)
        return meltType == MELT_TYPE::SUPER_MELT ? 12436_text : 10784_text;
    return 0;
}

void UIJewelMelt::OnClick_Melt() {
    if (IsBusy())
        return;
    if (const int32_t reason = Refusal())
        return Refuse(reason);
    // The slot of the material is looked up at the moment of sending, so it fits the bag as it is
    // now.
    Await(Network().T_ITEM_LEVEL_UP(-1, jewelInvenSlotIndex, Get_InventoryInfoSlotIndex(Materials()), 0, 0, 0));
}

/// A refusal brings no result to show.
void UIJewelMelt::OnRaised(int32_t result) {
    // Raised and Failed are left to Set_Result. Another code would bring no clip, so the attempt
    // is ended here; without that the screen would go on waiting.
    if (!IsAwaiting() || result == Raised || result == Failed)
        return;
    Refuse(10439_text);
    EndCraft();
}

void UIJewelMelt::Set_Result(int32_t result, ITEM_FACTOR resultItem) {
    // An answer that this screen is not waiting for is passed over.
    if (result != Polished || !IsAwaiting())
        return;
    const int32_t step = ItemTable().GET_STEP_WITH_ITEM_DATA(resultItem.mIndex);
    ShowItemIcon(sprJewelSuccess, resultItem.mIndex);
    ShowGradeFrame(sprJewelSuccessSlot, resultItem);
    // The earlier step is reckoned from the new one: a result at step 5 reads as from 4 to 5.
    SET_LABEL_FIXCOLOR(LbjewelSuccessLvFrom, Format("{0} {1}", step - 1, VDStringTable::Get(100198)));
    SET_LABEL_FIXCOLOR(LbjewelSuccessLvTo, Format("{0} {1}", step, VDStringTable::Get(100198)));
    const bool isSpecial = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(resultItem.mIndex) > 0;
    SET_ACTIVE_GAMEOBJECT(isSpecial, LbSpecialOption);
    if (isSpecial)
        SET_LABEL_FIXCOLOR(LbSpecialOption, VDStringTable::Get(10785, GetSpecialOptionText(resultItem.mIndex)));
    // The pictures and texts of the result are set before this, so they are ready when the success
    // clip appears.
    Reveal(&UIJewelMelt::Process_Success, resultItem.mIndex);
}

void UIJewelMelt::Set_Result(int32_t result) {
    // Success is not handled here, because this overload gets no item to show.
    if (result == Failed)
        Reveal(&UIJewelMelt::Process_Fail);
}

Routine UIJewelMelt::Suspense() {
    Global().PLAY_UI_EFFECT_SOUND2(Tension);
    co_await PlayThrough(animMelt, Working);
    // Wound back after playing, so that the next attempt begins with the first frame.
    Rewind(animMelt, Working);
}

Routine UIJewelMelt::ShowResult(Ref<ClipPlayer> result, const char* clip) {
    // The result is switched on before the working animation is switched off, so there is no
    // moment without either.
    SET_ACTIVE_GAMEOBJECT(true, result);
    SET_ACTIVE_GAMEOBJECT(false, animMelt);
    co_await PlayThrough(result, clip);
}

Routine UIJewelMelt::Process_Success(int32_t jewel) {
    constexpr int32_t polished = 1;
    co_await Suspense();
    // The news is sent after the suspense and for jewels that have reached at least
    // MELT_JEWEL_STEP_7.
    if (ItemTable().GET_STEP_WITH_ITEM_DATA(jewel) >= MELT_JEWEL_STEP_7)
        Network().T_NEWS(polished, jewel, 0, 0, 0);
    Global().PLAY_UI_EFFECT_SOUND2(Success);
    co_await ShowResult(animMeltSuccess, Succeeding);
}

Routine UIJewelMelt::Process_Fail() {
    co_await Suspense();
    Global().PLAY_UI_EFFECT_SOUND2(Loss);
    co_await ShowResult(meltType == MELT_TYPE::SUPER_MELT ? animMeltFail02 : animMeltFail, Failing);
}

// Afterwards

void UIJewelMelt::OnClick_CloseResultPop() {
    PlayPressSound();
    Restart();
}

/// The slot of another one of the same kind, if there is all that it takes.
int32_t UIJewelMelt::NextJewel() const {
    // A great attempt takes two jewels of the kind, hence more than 1; a plain one needs a jewel
    // that can still rise.
    const bool isEnough = meltType == MELT_TYPE::SUPER_MELT
                              ? RisesWithScales(jewelItemIndex) && Get_inventoryItemTotalAmount(jewelItemIndex) > 1
                              : !IsMaxLevel(jewelItemIndex);
    // The result is also -1 when the material or the last jewel of this kind has run out.
    return isEnough && Get_InventoryInfoSlotIndex(Materials()) != -1 ? Get_InventoryInfoSlotIndex(jewelItemIndex) : -1;
}

void UIJewelMelt::Restart() {
    const int32_t next = NextJewel();
    if (next == -1) {
        BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 0);
        return DeActivateUI();
    }
    // Init ends the old attempt and clears the slot; ActivateUI then sets the new one, so the two
    // can't change places.
    Init();
    ActivateUI(next);
}
