/*
 * Keeps a copy of the player's own character below the component's object and rebuilds it from the
 * live avatar record when it is shown or refreshed. Without an own player a build does nothing, so
 * an earlier model stays. The overrides fit the shared builder to this use: parts hang on the
 * object itself, turned and scaled, and siege clothing is tried before costumes.
 */
#include "character_select/models/CharacterCam.h"

#include "actors/model/SkinPart.h"
#include "actors/player/PlayerActor.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CastleSiege.h"
#include "world/InGameManager.h"

using namespace engine;

REGISTER_COMPONENT(CharacterCam);

void CharacterCam::Initialize1() {
    Build();
    Object().SetActive(false);
}

void CharacterCam::SetActiveCharacterCamera1(bool isActive) {
    // If it is visible already, a request to show it rebuilds the model instead of setting the
    // state again.
    isActive&& Object().Visible() ? Build() : Object().SetActive(isActive);
}

void CharacterCam::UpdateCharModel() {
    if (Object().Visible())
        Build();
}

/// Meanwhile the player may have put on something else.
void CharacterCam::Shown() {
    Build();
    if (mCharSkeleton)
        PlayCharAnim(IdleMotion);
}

void CharacterCam::Build() {
    if (const Ref<PlayerActor> player = InGameManager::OwnPlayer())
        CharacterModel::Build({player->AvatarInfo, false});
}

Ref<SceneObject> CharacterCam::Root() {
    return Object();
}

void CharacterCam::Place(SceneObject& part) {
    constexpr float size = 10;
    part.Attach(Root());
    part.SetAngles({0, 180, 0});
    part.SetScale(size);
}

void CharacterCam::PlaceBodyEffect(SceneObject& effect) {
    // Leaves out the half turn and the scale of 10 that Place gives to parts.
    effect.Attach(Root());
}

/// What defenders of a castle wear goes before every costume.
bool CharacterCam::LoadUniform(const CharacterLook& look) {
    if (!UtilitySetting::Check_IsActiveSiegeCostume() || !UtilitySetting::Check_EquipingSiegeCostume(false) ||
        !UtilitySetting::Check_EquipedSiegeCostume())
        return false;
    mCharModelObjs[Face] = LoadCharSkinObj(look, SkinPart::Face, look.face);
    LoadWeapon(look);
    const G_OBJECT_FOR_AVATAR& own = InGameManager::OwnPlayer()->AvatarInfo;
    if (own.mCastleCostumeState == 1)
        mCharModelObjs[SiegeCostume] =
            LoadCharSkinObj(look, SkinPart::Costume, SkinPart::CastleCostume(own.mGuildMemberRole));
    // Must follow the costume: LoadDECO_1 reads the SiegeCostume slot to decide whether hair shows
    // below the hat.
    LoadHead(look, UtilitySetting::Covering::CastleCostume, 0);
    LoadDecoration2(look);
    return true;
}

void CharacterCam::Complete() {
    Object().SetLayerOfAll(Object().Layer());
}
