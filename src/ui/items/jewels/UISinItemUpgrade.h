#pragma once

#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"

class ItemInfoSlot;
class UIInvenItem;
class UIInvenList;
class UISinItemUpgradeScrollView;

enum class E_UI_MODE : int32_t { upgrade, transcendence };

/// The blacksmith takes items to the next tier, for dragon balls. With a stone besides, one goes beyond what its tier
/// allows.
class UISinItemUpgrade : public Crafting<UIObj> {
public:
    // From the layout

    Ref<UISinItemUpgradeScrollView> upgradeAbleItemScrollView;
    Ref<ClipPlayer> animUpgrade, animResult, animFailResult; // the page and what came of it
    Ref<SceneObject> dragonBallDimmed;
    Ref<Label> dragonBallAmount;
    Ref<Sprite> dragonBallIcon, dragonBallSuccessRetryIcon, dragonBallFailRetryIcon;
    Ref<UIInvenItem> upgradeitem, resultitem, failResultitem;
    Ref<Label> successTitleLB, afterName, transcendenceResultLb;
    Ref<ItemInfoSlot> iteminfo; // what the new item can do
    Ref<SceneObject> upgradeLbGrp, retryDimmed, failRetryDimmed;
    Ref<SceneObject> btnOk, btnRetry; // the first moves aside for the other
    Ref<SceneObject> blackBg;
    Ref<Label> equipSelectDecLb, upgradeBtnLb;
    Ref<SceneObject> transcendenceRegistPopup; // where a stone is chosen
    Ref<UIInvenList> transcendenceInvenList;
    Ref<SceneObject> TranscendenceCover, transcendenceStoneObj, tStoneLockIcon, transcendenceBtn;
    Ref<Sprite> transcendenceStoneSpr, reTranscendenceStoneSpr;
    Ref<Label> transcendenceStoneAmount, transcendenceBtnLb, reDragonBallAmount, reTranscendenceStoneAmount;
    Ref<SceneObject> btnReTranscendencs, btnReTranscendencsDimmed, transcendenceResultEffectObj;
    Ref<SceneObject> BlockObj; // keeps fingers off while it is busy

    E_UI_MODE uiMode = E_UI_MODE::upgrade;
    int32_t invenItemSlotIndex = -1;
    SELECT_ITEM_DATA selectTranscendenceStone{-1, false};

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void Reset(); // nothing is chosen

    void OnClick_ItemUpgrade();
    void OnClick_ReTry();
    void OnClick_Confirm();
    void OnClick_Close();
    void OnClick_ChangeMode();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Cover(bool isBusy) override;

    bool IsTranscending() const { return uiMode == E_UI_MODE::transcendence; }
    ITEM_FACTOR get_InvenItem() const;
    int32_t FindStone(); // its slot; another stack takes the place of one that is used up
    int32_t StonesLeft();

    void InitAnim();
    void FindItems();
    void OnClick_RegistItem(const UIInvenItem& row);
    void OnClick_TranscendenceStoneItem(const UIInvenItem& row);
    void Regist(int32_t invenSlotIndex);
    void refresh_DragonballInfo();
    void refresh_UIModeInfo();
    std::string WhyNothingIsListed() const;
    void refresh_TranscendenceStoneInfo();

    int32_t Refusal();
    int32_t ReasonNotToUpgrade(const ITEM_FACTOR& item) const;
    std::string Regret() const;
    void Attempt();

    void Set_Result(int32_t resultinvenSlotIndex, ITEM_FACTOR item);
    void Set_Sin3Fail();
    void ShowResult(const ITEM_FACTOR& item, bool isSuccess);
    void Change_SuccessBtnsPosition(int32_t pos);
    Routine Process_Result(Ref<ClipPlayer> result, bool isSuccess);

    ITEM_FACTOR changeItem; // the chosen one, as it was then
};
