#pragma once

#include "character_select/CharacterScreen.h"
#include "character_select/creation/TribeInfo.h"
#include "data/ITEM_EXCHANGE_INFO.h"
#include "records/G_AVATAR_INFO.h"
#include "records/TIME_EVENT_INFO.h"

class TribeUI;

/// Called "TRIBECHANGE": while an event lasts, moves the current character to another tribe for gold, and takes him
/// back into the world. It shows what he would look like in each tribe. Tribes count from 0; the last are the
/// vagabonds.
class TRIBECHANGEPanelUI : public CharacterScreen {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClickJUNGPABtn() { ClickTribe(0); }
    void OnclickSAPABtn() { ClickTribe(1); }
    void OnClickMAGYOBtn() { ClickTribe(2); }
    void OnClickVAGABONDBtn() { ClickTribe(3); }
    void OnClickConfirm();
    void OnClickBackBtn();

    void R_TRIBE_CHANGE_OK(int32_t resultIndex, int32_t slotNumber);
    void Refresh_TimeEventActive();

    static bool Check_IsChangeTribe();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FocusChanged(bool gained) override;
    void Paused(bool paused) override;
    void AskForEvent();

    /// The character as one of a tribe. Its equipment changes into what that tribe has for it.
    void SetAvatarData(int32_t tribeIndex, const G_AVATAR_INFO& originalAvatar, G_AVATAR_INFO& destAvatar) const;
    bool IsAllowed(int32_t tribe) const;
    void ActivateTribeBtn();
    void ClickTribe(int32_t tribe);
    void InitSelect(int32_t tribe);
    void SetTimeLabe(int32_t remaindTime, bool isTimeOver);

    void OnConfirm();
    void OnCancel();

    Ref<Label> Label_Cost, Label_Time, Label_ItemInfo, Label_CashMoney;
    Array<Ref<TribeUI>> TribeBtnUI;
    Ref<TribeInfo> TribeInfoUI;
    Array<Ref<SceneObject>> TribeSelectLockUI;

    Array<G_AVATAR_INFO> avatarInfos{TribeInfo::Tribes}; // the character as one of each tribe
    std::vector<ITEM_EXCHANGE_INFO> itemExchangeInfo;
    TIME_EVENT_INFO mEventInfo;
    int32_t tribeChangeCost = 3000;
    int32_t originalTribe = 0, selectTribeIndex = 0;
};
