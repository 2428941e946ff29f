#pragma once

#include "engine/Engine.h"

#include <string>

/// One slot in the list of the account's characters. An empty one offers to create a character.
class CharacterBtnUiInfo : public Component {
public:
    static constexpr int32_t EmptySlot = 4; // in place of the tribe, which counts from 0

    void Initialize(const std::string& charName, int32_t charLv, int32_t charTribe, int32_t slotIndex);
    void IsSelectedCharacter(bool isSelected) { setCharSelectSprIcon(isSelected); }
    void setCharSelectSprIcon(bool isSelected);

    void Set_IsLeader(bool isLeader);
    void Refresh_SelectLeaderBtn();
    void Refresh_LeaderBtn();

    static bool isCheckRenameStep();

    Ref<Tween> TRTribeLight; // turns on the chosen slot only

    static void Describe(Description& d);

private:
    void reset(const std::string& charName, int32_t charLv, int32_t charTribe);
    void setCharTribeIcon(int32_t charTribe);
    void setCharLeaderBtn(bool isActive);
    void setServerTransferBtn();

    void OnClickCharacterCreate();
    void OnClickCharacterSelect();
    void OnClick_LeaderCharacterSelect();
    void OnClick_ServerTransfer();

    Ref<Label> CharacterNameLabel, CharacterLvLabel;
    Ref<Sprite> CharacterSelectSpr, CharacterBgSpr; // the background, when chosen and when not
    Ref<Sprite> CharacterTribeIcon, CharacterCreateIcon, IMG_Limit_LockIcon;
    Array<Ref<Sprite>> SPTribeLight;
    Ref<SceneObject> eventSelectBtnObj, selectedLeaderObj, serverTransferObj;
    Ref<SceneObject> leaving; // over a character that waits to be deleted

    bool isActivate = false; // the slot holds a character
    int32_t currSlotIndex = 0;
};
