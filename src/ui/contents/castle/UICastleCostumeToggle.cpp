/*
 * Lets the player show or conceal his castle costume and open a page about it. _Update decides
 * whether the control is there at all and colours its button from the stored state. A click
 * colours the button at once and sends the new state to the server. The model is refreshed
 * separately, when UI_CASTLE_UPDATE_BY_TOGGLE arrives, and that is heard only while this object is
 * shown.
 */
#include "ui/contents/castle/UICastleCostumeToggle.h"

#include "actors/player/PlayerActor.h"
#include "character_select/models/CharacterCam.h"
#include "core/BroadCastMessenger.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UICastleCostumeToggle, Component, m_SelectChangeSiegeCostume, m_CharacterCam, m_EquipmentInfo_new,
         mStatMinimum, m_ActiveGroup, OnClick_ChangeSiegeCostume, OnClick_OpenSiegeCostumeStat);

namespace {

// These numbers are sent to the server and compared with the stored state as they are, so their
// order matters.
enum View : int32_t { Seen, Concealed };

} // namespace

void UICastleCostumeToggle::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_CASTLE_UPDATE_BY_TOGGLE, this,
                                    &UICastleCostumeToggle::Update_CharacterModel);
}

void UICastleCostumeToggle::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UICastleCostumeToggle::SetActive(bool active) {
    Object().SetActive(active);
    // The group is switched as well as the object, because opening the costume's page hides the
    // group alone.
    SET_ACTIVE_GAMEOBJECT(active, m_ActiveGroup);
}

void UICastleCostumeToggle::_Update() {
    SetActive(Check_EquipedSiegeCostume());
    UpdateSelectChangeSiegeCostume(Get_CastleCostumeViewState());
}

void UICastleCostumeToggle::UpdateSelectChangeSiegeCostume(int32_t castleCostumeViewState) {
    SET_SPRITE_COLOR(m_SelectChangeSiegeCostume, castleCostumeViewState == Concealed ? Colours::Grey : Colours::White);
}

void UICastleCostumeToggle::OnClick_ChangeSiegeCostume() {
    // Seen turns into Concealed, and whatever else is stored turns into Seen.
    const View next = Get_CastleCostumeViewState() == Seen ? Concealed : Seen;
    PlayPressSound();
    UpdateSelectChangeSiegeCostume(next);
    Network().T_CASTLE_COSTUME_VIEW_STATE(next);
}

void UICastleCostumeToggle::OnClick_OpenSiegeCostumeStat() {
    SET_ACTIVE_GAMEOBJECT(false, m_ActiveGroup);
    if (const Ref<UICharacterPanel> window = Object().GetAbove<UICharacterPanel>())
        window->ActiveCharModel(false); // the page takes his place
    // The callback handed over here brings back the buttons hidden above.
    if (m_EquipmentInfo_new)
        m_EquipmentInfo_new->SetSiegeCostumeInfo(true, Get_SiegeCostumeItemIndex(),
                                                 {this, [this] { SET_ACTIVE_GAMEOBJECT(true, m_ActiveGroup); }});
}

void UICastleCostumeToggle::Update_CharacterModel(bool resetEquipment) {
    constexpr int32_t castleCostume = 16;
    if (m_CharacterCam)
        m_CharacterCam->UpdateCharModel();
    // The camera's model is refreshed even without an own player. The equipment and the figures
    // below need one.
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own)
        return;
    if (resetEquipment)
        own->ResetForceEquipment(castleCostume);
    // The label named for stamina receives the character's life, padded to three digits: 85 reads
    // 085.
    if (mStatMinimum)
        SET_LABEL_FIXCOLOR(
            mStatMinimum->LBStaminaValue,
            engine::Format("{0:D3}", Data().GET_LIFE_WITH_MY_CHARACTER(GET_CURRENT_AVATAR(), own->AvatarInfo)));
    // This window is looked up by name and may be missing, in which case its stats are left as
    // they are.
    const Ref<UICharacterPanel> window = UIController::Find<UICharacterPanel>("UICharacter");
    if (window && window->equipMentContents)
        window->equipMentContents->RefreshBottomStatUpdate();
}
