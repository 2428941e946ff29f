#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

struct SELECT_ITEM_DATA;

/// The card that tells what an upgrade has done to an item: what it was and is, with light and sound to match. Others
/// hear of what is rare. A tap puts it away.
class UIInven_EffectEnhance : public Component {
public:
    // From the layout

    Ref<Label> LBText_Large_Text;                // the item's name, or what an enchantment has done
    Ref<Label> LBLarge_Value_1, LBLarge_Value_2; // before and after, in a row of their own
    Ref<Sprite> BookCover, ItemIcon;
    Ref<SceneObject> Success_Efect_Noraml, Success_Efect_Max, Success_Efect_Change, Fail_Efect_Change;
    Ref<SceneObject> Effect_HF, Effect_HS; // an item enchanted to pieces, and into the better of two

    int32_t prevItemImprove = 0; // before the attempt; whoever enhances says so

    // The item now stands where it was: each gives it as it is now.

    ITEM_FACTOR SetInfo(bool isSuccess, const ITEM_FACTOR& prevItemInfo, const SELECT_ITEM_DATA& place);
    ITEM_FACTOR SetInfo_Upward(bool isSuccess, const ITEM_FACTOR& prevItemInfo, const SELECT_ITEM_DATA& place);
    ITEM_FACTOR SetInfo_Melt(bool isSuccess, const ITEM_FACTOR& prevItemInfo, const SELECT_ITEM_DATA& place);
    /// The result is the kind of change that the server names.
    void SetInfo_Enchant(int32_t result, const ITEM_FACTOR& prevItem, const ITEM_FACTOR& resultItem);

    void CloseResult();

    static void Describe(Description& d);

private:
    void InitSet();
    ITEM_FACTOR Begin(const SELECT_ITEM_DATA& place);
    void SetOutline(bool on);
    void ShowValueRow(bool shown);
    void Light(int32_t sound, const Ref<SceneObject>& effect);
    void Fail();
    void ShowValues(const std::string& before, const std::string& after, bool isSuccess);
    void ShowEnhanced(const ITEM_FACTOR& item);
    void ShowRaised(const ITEM_FACTOR& item);
};
