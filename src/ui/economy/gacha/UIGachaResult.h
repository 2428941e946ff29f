#pragma once

#include "ui/economy/gacha/UIGacha.h"

class UIGachaResult;

/// A card. It lies face down until the player turns it; its light tells whether it is one of the best.
class UIGachaResultItem : public Component {
public:
    Ref<Sprite> ItemIcon, ItemBg;
    Ref<Label> itemAmount;
    Ref<ClipPlayer> ItemAnim;
    Array<Ref<SceneObject>> Effects;
    Array<Ref<TouchArea>> Covers; // of its back
    Ref<UIGachaResult> onwerObj;
    int32_t ItemIndex = 0, itemGrade = 4;
    bool isOpen = false;

    void Init(const Ref<UIGachaResult>& owner);
    void SetIcon(const UIGacha::ItemInfo& info);
    void DirectionAppear();
    void ClickOpenCover();
    void ActiveCoverCol(bool isActive);
    void ResetEffect();

    static void Describe(Description& d);

private:
    bool IsBest() const { return itemGrade == 4; }
    /// The best have clips of their own.
    const char* ClipOf(const char* best, const char* other) const { return IsBest() ? best : other; }
    Routine C_Appear();
    Routine C_Open();
    engine::RunningRoutine motion;
};

/// The cards of a deal.
class UIGachaResult : public Component {
public:
    Array<Ref<UIGachaResultItem>> Items;
    int32_t resultBoxIndex = 0;
    int32_t AppearItemCount = 0; // dealt since all were turned
    bool finishAnim = false;     // all lie there, and may be turned

    void ResetItems();
    void OpenItems(const std::vector<UIGacha::ItemInfo>& list);
    void AllItemOpen();
    bool isAllOpen() const { return true; }

    static void Describe(Description& d);

private:
    Routine Deal(std::vector<UIGacha::ItemInfo> list);
    engine::RunningRoutine dealing;
};
