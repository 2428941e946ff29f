/*
 * Fills the result card after an enhancement, a raise in level, a melt or an enchantment. The
 * first three share a path: Begin reads the item from its place and clears the card, ShowValues
 * writes before and after, and then one light with its sound tells success or failure.
 * SetInfo_Enchant gets both items from its caller and picks title, values and light by the result
 * number. Clearing has to come first, because lights are switched on one by one and a failure
 * tints the cover. Some results are also sent out as news.
 */
#include "ui/items/inventory/UIInven_EffectEnhance.h"

#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SELECT_ITEM_DATA.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/LevelTexts.h"
#include "rules/SinItems.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInven_EffectEnhance, Component, LBText_Large_Text, LBLarge_Value_1, LBLarge_Value_2, BookCover, ItemIcon,
         Success_Efect_Noraml, Success_Efect_Max, Success_Efect_Change, Fail_Efect_Change, Effect_HF, Effect_HS,
         CloseResult);

namespace {

enum Sound : int32_t { Milestone = 403_sound, Changed = 404_sound, Success = 405_sound, Loss = 406_sound };

/// The level that an item asks for, in the tiers of this card.
std::string LevelOf(int32_t item) {
    // The higher bound is tested first, so each tier starts at its own number: level 112 takes the
    // last text, 113 to 145 the middle one, and 146 and above the first. The number in front comes
    // from GetObjectLv, not from the raw level.
    constexpr int32_t secondTier = 113, thirdTier = 146;
    const int32_t level = Data().GET_LEVEL_WITH_ITEM_DATA(item);
    return std::to_string(GetObjectLv(level)) + " " +
           VDStringTable::Get(level >= thirdTier    ? 12169_text
                              : level >= secondTier ? 100404_text
                                                    : 100198_text);
}

void Announce(const ITEM_FACTOR& item) {
    Network().T_NEWS(1, item.mIndex, item.mImprove, item.mMelt, item.mExperience);
}

// 0 stands for a result without a title. SetInfo_Enchant tests for it and then leaves the title
// blank, so a new kind of result needs a case here as well as one in the switch that lights the
// card.
int32_t TitleOf(int32_t enchantment) {
    switch (enchantment) {
    case UIChar_Enhance::R_139_HF:
        return 12427_text;
    case UIChar_Enhance::R_140_HS:
        return 12426_text;
    case UIChar_Enhance::R_141_NS:
        return 12424_text;
    case UIChar_Enhance::R_143_NF:
        return 12425_text;
    default:
        return 0;
    }
}

} // namespace

// What it tells

ITEM_FACTOR UIInven_EffectEnhance::SetInfo(bool isSuccess, const ITEM_FACTOR& prevItemInfo,
                                           const SELECT_ITEM_DATA& place) {
    // The item is read from its place at this moment, so the outcome must already be written there
    // when this is called. Otherwise before and after show the same value.
    const ITEM_FACTOR item = Begin(place);
    ShowValues(Format("{0}", prevItemInfo.mImprove * EHANCE_MULTIPLE_VALUE),
               Format("{0}", item.mImprove * EHANCE_MULTIPLE_VALUE), isSuccess);
    // ShowEnhanced compares with prevItemImprove, not with prevItemInfo, which feeds only the
    // label here. That field has to be set before this call, or a goal may be missed or reported
    // again.
    isSuccess ? ShowEnhanced(item) : Fail();
    return item;
}

ITEM_FACTOR UIInven_EffectEnhance::SetInfo_Upward(bool isSuccess, const ITEM_FACTOR& prevItemInfo,
                                                  const SELECT_ITEM_DATA& place) {
    const ITEM_FACTOR item = Begin(place);
    // The two sides may be different items, since the level is looked up by index. That is why the
    // earlier item's index must be kept by the caller.
    ShowValues(LevelOf(prevItemInfo.mIndex), LevelOf(item.mIndex), isSuccess);
    isSuccess ? ShowRaised(item) : Fail();
    return item;
}

ITEM_FACTOR UIInven_EffectEnhance::SetInfo_Melt(bool isSuccess, const ITEM_FACTOR& prevItemInfo,
                                                const SELECT_ITEM_DATA& place) {
    const ITEM_FACTOR item = Begin(place);
    ShowValues(std::to_string(prevItemInfo.mMelt), std::to_string(item.mMelt), isSuccess);
    // A melt has no goals of its own: every success gets the same strong light with the ordinary
    // success sound.
    isSuccess ? Light(Success, Success_Efect_Max) : Fail();
    return item;
}

// Unlike the other three this takes the resulting item from the caller and reads no place, so it
// works when nothing is left there to read.
void UIInven_EffectEnhance::SetInfo_Enchant(int32_t result, const ITEM_FACTOR& prevItem,
                                            const ITEM_FACTOR& resultItem) {
    const int32_t title = TitleOf(result);
    const bool broken = result == UIChar_Enhance::R_139_HF;
    const std::string before = ITEM_EXTENSIONS::GetName(prevItem), after = ITEM_EXTENSIONS::GetName(resultItem);
    InitSet();
    SetOutline(true);
    SET_LABEL_FIXCOLOR(LBText_Large_Text, title != 0 ? VDStringTable::Get(title) : "");
    // Before and after appear only for a known result that leaves an item. An item in pieces has
    // no after, so its name alone is set and the row is hidden below. The after text is grey for
    // R_143_NF and yellow for the other two.
    if (title != 0 && !broken)
        ShowValues(before, after, result != UIChar_Enhance::R_143_NF);
    else
        SET_LABEL_FIXCOLOR(LBLarge_Value_1, before);
    // This must follow ShowValues, which always switches the row on.
    ShowValueRow(!broken);
    switch (result) {
    case UIChar_Enhance::R_139_HF:
        Light(Loss, Effect_HF);
        break;
    case UIChar_Enhance::R_140_HS:
        Light(Success, Effect_HS);
        break;
    case UIChar_Enhance::R_141_NS:
        Light(Success, Success_Efect_Noraml);
        break;
    case UIChar_Enhance::R_143_NF:
        Fail();
        break;
    }
    const ITEM_ENCHANT_DATA* enchant = Data().mITEM_ENCHANT_DATA.Find(prevItem.mIndex);
    // The news depends on the enchantment data of the item as it was, and asks whether the new
    // index is among the results worth telling. An item without such data tells nobody. The -2 at
    // the end sets this call apart from the one in Announce.
    if (enchant && enchant->IsBoardCastResult(resultItem.mIndex))
        Network().T_NEWS(1, resultItem.mIndex, 1, 0, -2);
}

/// Shows the item that lies in that place now.
ITEM_FACTOR UIInven_EffectEnhance::Begin(const SELECT_ITEM_DATA& place) {
    // Clears the lights of the last result before the caller adds its own, and turns off the
    // outline that an enchantment may have left on the labels.
    const ITEM_FACTOR item = place.GET_ITEM_FACTOR();
    InitSet();
    SetOutline(false);
    SET_LABEL_FIXCOLOR(LBText_Large_Text, ITEM_EXTENSIONS::GetName(item));
    return item;
}

void UIInven_EffectEnhance::SetOutline(bool on) {
    for (const Ref<Label>& label : {LBText_Large_Text, LBLarge_Value_1, LBLarge_Value_2}) {
        if (!label)
            continue;
        // Colour and distance are set in both cases; they have no visible part in the plain style.
        label->SetEffect(on ? Label::Outline : Label::Plain);
        label->SetEffectColor(Colours::Black);
        label->SetEffectDistance({1, 1});
    }
}

void UIInven_EffectEnhance::ShowValues(const std::string& before, const std::string& after, bool isSuccess) {
    SET_LABEL_FIXCOLOR(LBLarge_Value_1, before);
    // The colour is written into the text as markup around the value, yellow for success and grey
    // for failure, so the label's own colour need not change.
    SET_LABEL_FIXCOLOR(LBLarge_Value_2, Format(isSuccess ? "[FFF392FF]{0}[-]" : "[9C9C9CFF]{0}[-]", after));
    ShowValueRow(true);
}

void UIInven_EffectEnhance::ShowValueRow(bool shown) {
    // The parent of the first value is switched, not the label, so whatever else lies under that
    // parent goes with it. Both values have to stay in that one row of the layout.
    if (LBLarge_Value_1)
        SET_ACTIVE_GAMEOBJECT(shown, LBLarge_Value_1->Object().Parent());
}

// Light and sound

void UIInven_EffectEnhance::Light(int32_t sound, const Ref<SceneObject>& effect) {
    Global().PLAY_UI_EFFECT_SOUND(sound);
    SET_ACTIVE_GAMEOBJECT(true, effect);
}

void UIInven_EffectEnhance::Fail() {
    // The darkened cover stays until InitSet makes it white again, which happens with the next
    // result or on closing.
    SET_SPRITE_COLOR(BookCover, Color::Bytes(178, 178, 178));
    Light(Loss, Fail_Efect_Change);
}

// Chooses the goal by the kind of item, then looks whether this attempt crossed it. With the goal
// of 40, going from 39 to 40 counts, while 40 to 41 does not, so a goal is marked once on the way
// up.
void UIInven_EffectEnhance::ShowEnhanced(const ITEM_FACTOR& item) {
    constexpr int32_t lateGoal = 40, news = 3;
    const bool rare = ITEM_EXTENSIONS::Get_TypeInfo1(item) == 4;
    // Late is tested before sin when the goal is chosen, so an item that passes both checks gets
    // 40.
    const bool late = IsKind(item.mIndex, E_ITEM_TYPE::E_52_EARRING) || Check_7SinItem(item);
    const bool sin = Check_3SinItem(item) || Check_4SinItem(item);
    const int32_t goal = late ? lateGoal : sin ? SUPER_IMPROVE_VALUE_3_SET : SUPER_IMPROVE_VALUE;
    const bool reached = prevItemImprove < goal && item.mImprove >= goal;
    // For a costume outside the special groups the limit is a second occasion, matched exactly. An
    // attempt that also crosses the goal counts as reached instead, and is then announced by
    // rarity, not by options.
    const bool finished = !late && !sin && !reached && item.mImprove == MAX_LIMIT_40_IMPROVE_COSTUME &&
                          ITEM_EXTENSIONS::Check_IsCostume(item);
    // Late items get the ordinary light even when they reach their goal, yet the news below does
    // not exclude them: a rare earring going from 39 to 40 is announced without the milestone
    // sound.
    if ((reached && !late) || finished)
        Light(Milestone, Success_Efect_Max);
    else
        Light(Success, Success_Efect_Noraml);
    if ((reached && rare) || (finished && Data().GET_MAX_COSTUME_OptionCount(item) >= news))
        Announce(item);
}

void UIInven_EffectEnhance::ShowRaised(const ITEM_FACTOR& item) {
    // The upgrade level decides here, not the level that LevelOf prints. Only the exact values
    // 145, 122 and 134 stand out; those two below 145 share the light but have a quieter rank of
    // sound.
    switch (Data().GET_UPGRADE_LEVEL_WITH_ITEM_DATA(item.mIndex)) {
    case 145:
        return Light(Milestone, Success_Efect_Change);
    case 122:
    case 134:
        return Light(Changed, Success_Efect_Change);
    default:
        return Light(Success, Success_Efect_Noraml);
    }
}

// Life

void UIInven_EffectEnhance::InitSet() {
    SET_SPRITE_COLOR(ItemIcon, Colours::White);
    SET_SPRITE_COLOR(BookCover, Colours::White);
    // Every effect this card can light must be in this list, or it would stay on under the next
    // result.
    for (const Ref<SceneObject>& effect :
         {Success_Efect_Noraml, Success_Efect_Max, Success_Efect_Change, Fail_Efect_Change, Effect_HF, Effect_HS})
        SET_ACTIVE_GAMEOBJECT(false, effect);
}

void UIInven_EffectEnhance::CloseResult() {
    // The card is cleared and listeners are told before it goes inactive, so it opens next time
    // without old lights.
    InitSet();
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLOSE_EHANCE_RESULT);
    Object().SetActive(false);
}
