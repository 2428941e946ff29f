#pragma once

#include "engine/Engine.h"

/// The way to the next battle field.
class UIBattleFieldEnterButton : public Component {
public:
    Ref<SceneObject> effectObject; // glows while there is room
    Ref<Tween> tweenAlpha;
    Ref<Sprite> localizeSpr, localizeSprPartyMode; // the second tells that parties fight

    void UpdateTweenOption(int32_t userCount);
    void OnClickBattleFieldButton();

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Hidden() override;
};
