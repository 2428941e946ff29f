#pragma once

#include "character_select/CharacterScreen.h"

class CharacterBtnUiInfo;

/// A character screen with the list of the account's slots, and a card about the character on the stage.
class CharacterListScreen : public CharacterScreen {
public:
    static void Describe(Description& d);

protected:
    /// The card of the character on the stage, and the list with its slot marked.
    void ShowCharacter();
    void LayOutSlots();
    bool NeedsBothLists() const;

    Ref<Label> CurrStepNameLabel;
    Ref<Label> CharLvLabel, CharNameLabel, CharHpLabel, CharAtkLabel, CharGuildLabel;
    Ref<Sprite> CharTribeSpr;
    Array<Ref<Sprite>> SPTribeLight;
    Ref<Grid> slot1, slot2; // both hold slots
    Array<Ref<::CharacterBtnUiInfo>> CharacterBtnUiInfo;

private:
    void ShowTribe(int32_t look);
    void setCharListUI(int32_t avatarSlotIndex);
};
