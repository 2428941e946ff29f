#pragma once

#include "engine/Engine.h"

class CharacterCam;
class UIEquipmentInfo_new;
class UIStatMinimum;

/// Shows or hides what defenders of a castle wear, and tells about it. It is there while they wear it.
class UICastleCostumeToggle : public Component {
public:
    // From the layout

    Ref<Sprite> m_SelectChangeSiegeCostume; // grey while the costume is hidden
    Ref<CharacterCam> m_CharacterCam;
    Ref<UIEquipmentInfo_new> m_EquipmentInfo_new;
    Ref<UIStatMinimum> mStatMinimum;
    Ref<SceneObject> m_ActiveGroup; // the buttons

    void SetActive(bool active);
    void _Update();
    void UpdateSelectChangeSiegeCostume(int32_t castleCostumeViewState);
    void Update_CharacterModel(bool resetEquipment);

    void OnClick_ChangeSiegeCostume();
    void OnClick_OpenSiegeCostumeStat();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
