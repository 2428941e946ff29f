#pragma once

#include "character_select/CharacterListScreen.h"

/// Called "CHARSELECT": the characters that the account has on the chosen server. The chosen one stands on the
/// stage and enters the world from here; characters are also deleted and restored, moved to another server, and one
/// is made the account's leader.
class CHARSELECTPanelUI : public CharacterListScreen {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClickCharacterCreate();
    void OnClickCharacterChange(int32_t selectedSlotIndex);
    /// Rebuilds everything that shows the chosen character. Without any character, back to the choice of a server.
    void Reset_CharacterData();
    static bool IsCharacterExist();

    // Makes the last character that there is the current one, after taking one away
    void resetGlobalAvatarData(int32_t slotNumber);
    void Set_AvatarIndexPrfs();

    // Deleting, leaders and moves to other servers (SlotManagement.cpp). The server decides; its replies come here.

    void R_DELETE_AVATAR_OK(int32_t slotnumber, int32_t delteTime);
    void OnClick_SelectLeaderCharacter(int32_t selectedSlotIndex);
    void R_SELECT_LEADER_AVATAR_OK(int32_t leaderIndex);
    void Refresh_LeaderInfo();
    void OnClick_ServerTransfer(int32_t selectedSlotIndex);
    void R_SERVER_TRANSFER_OK(int32_t slotnumber, int32_t delteTime);
    void R_SERVER_TRANSFER_FAIL(int32_t nIndex);

    /// Whether the chosen server takes part in the event of level achievements, and lets players choose a leader.
    static bool LevelEventApplies();
    static bool LeaderChoiceOpen();
    /// The server to which characters may move from the one chosen on the title screen; 0 for none.
    static int32_t TransferTarget();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;

    void reset();
    void ChooseSlot(int32_t slotIndex);
    void ShowModel();
    void setCharacterData();
    void Set_Connectbutton();
    void ShowRemainingTime(int32_t deleteTime);
    void SetPreviewCreateMessage();

    void OnClickPLAYGAME();
    void OnClickBackBtn();

    void OnClickDeleteCharacter();
    void onConfirmCHARDeleteCallback(int32_t slotIndex); // the one that the question was about
    void Onclick_DeleteCancel();
    void onConfirmSelectLeaderCallback(int32_t slotIndex);
    void refresh_LevelAchieveEventLabel();
    void onConfirmServerTransferCallback();
    void SetServerTransferMessage();
    void ClosePopup();
    /// Covers the screen until the reply comes.
    void Await(int32_t sent);

    Ref<Label> CharDeleteLabel, ConnectLabel, HpLabel, AtkLabel, GuildLabel; // captions
    Ref<Sprite> GuildSymbol;
    Ref<Label> Lb_RemainDeleteTime, Lb_Delete;
    Ref<SceneObject> Bg_ServerTransfer, Bg_PreviewCreate;
    Ref<Label> Lb_ServerTransfer;
    Ref<SceneObject> Obj_DeleteButton, Obj_DeletecancelButton, Obj_ConnectButton;
    Ref<Label> levelEventLabel;

    int32_t nServerTransferSlotIndex = -1; // whose move the player is asked about
    float prevPageTime = 0;                // until the screen gives up
};
