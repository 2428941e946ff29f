#pragma once

#include "character_select/models/CharacterModel.h"

/// The player's own character as a small model in the character window. Its parts hang below its own object.
class CharacterCam : public CharacterModel {
public:
    CharacterCam() { keepsOwnBones = false; }

    /// Builds the character, and hides it until it is wanted.
    void Initialize1();
    void SetActiveCharacterCamera1(bool isActive);
    /// Builds it anew from what the player wears now; nothing while it is hidden.
    void UpdateCharModel();

private:
    void Shown() override;
    void Build();

    Ref<SceneObject> Root() override;
    void Place(SceneObject& part) override;
    bool LoadUniform(const CharacterLook& look) override;
    void PlaceBodyEffect(SceneObject& effect) override;
    void Complete() override;
};
