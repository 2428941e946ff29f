/*
 * Builds the character of CharPreset from separate parts, one slot of charModelObjs for each Part.
 * Load turns the chosen indexes into the arguments of the asset loader, and Replace or
 * loadCharacter3DModel decides which slots are filled. Both end with PlayIdleMotion, because parts
 * animate by themselves and have to be started together.
 */
#include "actors/model/SkinPart.h"
#include "assets/AssetLoad.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/CharPreset.h"
#include "character_select/creation/TribeInfo.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/Debug.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"

using namespace engine;

// A vagabond with looks 2 gives 2, not 3. The clamp keeps the result within tables of three
// entries.
int32_t CharPreset::LookTribe() const {
    const bool vagabond = currSelectTribeIndex == TribeInfo::Vagabond;
    return std::clamp(vagabond ? currSelectVagabondTribeIndex : currSelectTribeIndex, 0, 2);
}

// Each slot is emptied as its object is destroyed, so later loops skip it.
void CharPreset::ClearChar3DModel() {
    for (Ref<SceneObject>& part : charModelObjs)
        Destroy(std::exchange(part, nullptr));
}

void CharPreset::loadCharacter3DModel() {
    ClearChar3DModel();
    // Vagabonds wear their hat until their hair is chosen.
    const bool hat = currSelectTribeIndex == TribeInfo::Vagabond && Screen() &&
                     Screen()->CurrCreateStep() != CHARCREATEPanelUI::Customizing;
    // Either hat or hair is loaded, never both, and the other slot stays null after the clearing
    // above.
    for (const Part part : {hat ? HatPart : HairPart, FacePart, BodyPart, LegsPart, WeaponPart})
        Load(part);
    PlayIdleMotion();
}

void CharPreset::Replace(Part part) {
    Destroy(std::exchange(charModelObjs[part], nullptr));
    Load(part);
    // The motion restarts on all parts, or the new one would run out of step with the rest.
    PlayIdleMotion();
}

void CharPreset::Load(Part part) {
    constexpr int32_t clothes[] = {21, 25, 44}, vagabondClothes = 34, boots = 21, weapons[] = {21, 21, 44};
    const bool vagabond = currSelectTribeIndex == TribeInfo::Vagabond;
    const int32_t tribe = LookTribe();
    // The rows follow the order of the Part enum, which is used as the index. Weapon kinds lie in
    // sequence: index 2 gives SkinPart::Weapon + 1.
    const struct {
        int32_t kind, number;
    } parts[Parts] = {{SkinPart::Hair, currSelectHairIndex},
                      {SkinPart::Face, currSelectFaceIndex},
                      {SkinPart::Body, vagabond ? vagabondClothes : clothes[tribe]},
                      {SkinPart::Legs, boots},
                      {SkinPart::Weapon + currSelectWeaponIndex - 1, weapons[tribe]},
                      {SkinPart::Hat, 999}};
    // Weapons are loaded without the vagabond mark, and their number comes from the tribe whose
    // looks are worn.
    const bool ofVagabonds = vagabond && part != WeaponPart;
    charModelObjs[part] = AssetLoad::CreateCharacterSkinLoad(tribe + 1, currSelectGenderIndex + 1, ofVagabonds ? 1 : 0,
                                                             parts[part].kind, parts[part].number);
    if (charModelObjs[part])
        charModelObjs[part]->SetPosition(CHARMODELManager::StagePlace);
}

void CharPreset::PlayIdleMotion() {
    constexpr int32_t idle = 2;
    const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(LookTribe() + 1, currSelectGenderIndex + 1, idle, 0, 0);
    // Without the clip the parts stay on the stage, but no motion is started.
    if (!clip)
        return Debug::LogFormat("there is no motion {0} for a new character", idle);
    for (const Ref<SceneObject>& part : charModelObjs) {
        if (!part)
            continue;
        ClipPlayer& player = part->GetOrAdd<ClipPlayer>();
        player.Add(clip, std::to_string(idle)); // all start over together
        player.Play(std::to_string(idle));
    }
}
