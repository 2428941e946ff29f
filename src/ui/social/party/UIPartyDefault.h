#pragma once

#include "ui/framework/UIObj.h"

class UIPartySearchingScrollView;

/// The popup about parties: the choices for a new party or for the own one, or the parties that a search has found.
/// Whoever opened it destroys it.
class UIPartyDefault : public UIObj {
public:
    enum Type : int32_t { Settings, Unused, PartyList };
    enum SubType : int32_t { Create, Options };

    Ref<Label> TitleLabel, PartyMemberCntLabel, ItemDistributeLabel, QuickPartyJoinLabel;
    Ref<Label> OptionSaveBtnLabel, PartyCancelBtnLabel, PartyConfirmBtnLabel;
    Ref<Label> ItemDistribute_EachLabel, ItemDistribute_TurnLabel, QuickPartyJoin_Y_Label, QuickPartyJoin_N_Label;
    Array<Ref<SceneObject>> Btns;         // create, cancel, save, leave
    Array<Ref<SceneObject>> ContentsRoot; // one for each type
    Ref<SceneObject> BG_Lines;
    // Choices. The second child of each marks it as chosen.
    Array<Ref<SceneObject>> PartyMemeberCntBtns, ItemDistributeBtns, QuickJoinPartyBtns;
    Ref<UIPartySearchingScrollView> ScrollView;

    bool isPartyOwner = false; // only a leader may choose
    int32_t currPartyMemberCnt = 5;
    int32_t currItemDistributeIndex = 1; // 1 to each his own, 2 in turn
    int32_t currQuickJoinPartyIndex = 1; // 1 off, 2 on
    int32_t currPopupType = Settings;
    int32_t currPopupSubType = Create;

    void Initialize(int32_t depth) override;
    void SetActiveType(int32_t type, int32_t subType, bool partyOwner, bool isActive);
    void ShowParties();

    void OnClickPartyMember2() { Pick(currPartyMemberCnt, 2); }
    void OnClickPartyMember3() { Pick(currPartyMemberCnt, 3); }
    void OnClickPartyMember4() { Pick(currPartyMemberCnt, 4); }
    void OnClickPartyMember5() { Pick(currPartyMemberCnt, 5); }
    void OnClickItemDistribute_EACH() { Pick(currItemDistributeIndex, 1); }
    void OnClickItemDistribute_TURN() { Pick(currItemDistributeIndex, 2); }
    void OnClickQuickJoinParty_N() { Pick(currQuickJoinPartyIndex, 1); }
    void OnClickQuickJoinParty_Y() { Pick(currQuickJoinPartyIndex, 2); }
    void OnClickPartyCreate();
    void OnClickExit();
    void OnClickPartyOptionSave();
    void OnClickPartyOut();

    static void Describe(Description& d);

private:
    void setCurrActiveContentsType(int32_t type, int32_t subType);
    void ShowTexts();
    void ShowSettings(int32_t subType);
    void setPartyOptionSet();
    void Pick(int32_t& choice, int32_t value);
    void ShowChoices();
};
