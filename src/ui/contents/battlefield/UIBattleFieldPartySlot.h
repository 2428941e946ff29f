#pragma once

#include "engine/Engine.h"

#include <string>

/// What a member's picture says.
enum class E_ICON_TYPE : int32_t {
    Live,
    Die,
    Cam, // the dead may watch him
};

/// A member of the party on a battle field, other than the own character.
class UIBattleFieldPartySlot : public Component {
public:
    std::string userName;
    Ref<Sprite> partyIcon;
    Ref<SceneObject> userNameObj;
    Ref<Label> userNameLabel;
    Ref<SceneObject> watchEffect; // around the one who is watched

    void SetSlot(const std::string& userName, int32_t iconType); // an E_ICON_TYPE
    void ActiveWatchEffect(bool isActive);

    // The name shows under a finger; a tap asks to watch.

    void PressIcon();
    void ReleaseIcon();
    void ClickIcon();

    static void Describe(Description& d);

private:
    void Hidden() override { ReleaseIcon(); }
};
