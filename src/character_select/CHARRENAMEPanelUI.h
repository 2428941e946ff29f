#pragma once

#include "character_select/CharacterListScreen.h"

/// Called "CHARRENAME": gives the current character a new name, for an item that the player used in the world, and
/// takes him back there.
class CHARRENAMEPanelUI : public CharacterListScreen {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClickRenameConfirm() { doConfirm(); }
    void OnClickBackBtn();
    void R_RENAME_AVATAR_OK(int32_t resultIndex, int32_t slotNumber, G_AVATAR_INFO avatarInfo);

    static bool isCheckRenameStep();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void doConfirm();

    Ref<TextInput> charChangeName;
};
