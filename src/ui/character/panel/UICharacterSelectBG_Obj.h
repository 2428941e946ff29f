#pragma once

#include "engine/Engine.h"

/// The scenery behind the characters of the title scene.
class UICharacterSelectBG_Obj : public Component {
public:
    Array<Ref<SceneObject>> Tribe_Objs; // one a tribe, hidden at first
    Ref<SceneObject> CharacterRoot;     // where the character stands

    static void Describe(Description& d);

private:
    void Created() override;
};
