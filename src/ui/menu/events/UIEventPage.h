#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

/// One letter of a word that is collected.
class UIEventItem : public Component {
public:
    int32_t index = 0; // its place in the word
    int32_t ItemIndex = 0;
    int32_t ItemCount = 0; // of the first stack in the bag; no other counts
    Ref<Sprite> Img_Icon;
    Ref<SceneObject> Img_BlackCover; // while it is missing

    void SetInfo();
    int32_t CheckItemCount();

    static void Describe(Description& d);
};

/// Words of letters that are found on the way, each worth a reward, and a gift for everybody.
class UIEventPage : public UIObj {
public:
    Ref<Label> LB_Title, LB_Desc;
    // For each reward: the gift, the game's name, Christmas
    Array<Ref<Label>> LB_RemainCount;
    Array<Ref<SceneObject>> Img_Btn_Black; // cover what cannot be had
    Array<Ref<UIEventItem>> Grp_Text_Vardel, Grp_Text_Christmas;

    int32_t remainCount_Vardel = 0, remainCount_christmas = 0; // whole words in the bag
    int32_t getItemIndex = 0;                                  // the last reward

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void ResetInfo();
    void SetActiveButton_BasicReward();
    void SetActiveButton_Vardel();
    void SetActiveButton_Christmas();
    int32_t CheckRemainCount_Vardel();
    int32_t CheckRemainCount_Christmas();

    void OnClickReward_01();
    void OnClickReward_02();
    void OnClickReward_03();
    void GetGachaItemInfo(ITEM_FACTOR itemInfo);
    void OnServer_UseItemOk(int32_t result);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
