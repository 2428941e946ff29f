#pragma once

#include "character_select/models/CharacterModel.h"

struct G_AVATAR_INFO;

/// Shows one character of the account on the stage of the character screens.
class CHARMODELManager : public CharacterModel {
public:
    /// The scene's own; made when it is first asked for.
    static Ref<CHARMODELManager> Instance();

    /// The character of a slot. There is none in slots that do not exist.
    void LoadCharModel(int32_t charAvatarSlotIndex);
    void LoadCharModel(const G_AVATAR_INFO& avatarInfo);

    Vec3 modelPos{0}; // set it before loading
    /// Where the stage is built.
    static constexpr Vec3 StagePlace{-9.91f, 14.8f, 270.3f};

private:
    Ref<SceneObject> Root() override;
    void Place(SceneObject& part) override;

    Ref<SceneObject> mCharModelBase;
};
