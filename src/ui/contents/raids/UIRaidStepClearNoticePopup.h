#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

struct ITEM_FACTOR;

/// Tells that a raid's step is done, then shows what is auctioned for it, and closes by itself.
class UIRaidStepClearNoticePopup : public UISubPopupBase {
public:
    static constexpr float SecondsShown = 15;

    Ref<SceneObject> RaidPreviewItemlistObj, MassageObj; // of both one shows
    Ref<Label> MessageLabel, NoticeLabel, Steplabel, CountLabel;
    Ref<Sprite> CountBar;
    Ref<Grid> grid;
    Ref<engine::ScrollView> ScrollView;
    int32_t Step = 0;
    float Count = SecondsShown;

    void SetStep(int32_t step);
    void Set6ThStep(int32_t step, int32_t monsterIndex);
    void SetItemsShowObj();
    void OnServer_ShowItem(ITEM_FACTOR item);
    void ClosePopup();
    void OnClickChat();
    void CloseCharacterWindow();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Tell(int32_t step, int32_t monster, int32_t comesNext);
    Routine StartCountDown();

    engine::RunningRoutine countDown;
};
