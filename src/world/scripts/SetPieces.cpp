/*
 * Loads monster models, clips and effects when they are first wanted and puts them into a scene.
 */
#include "world/scripts/SetPieces.h"

#include "assets/AssetLoad.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "ui/framework/Widgets.h"

using namespace engine;

std::string SetPieces::ClipName(int32_t number) {
    // Padded to three digits: 7 becomes A_007 and 99 becomes A_099.
    return Format("A_{0:D3}", number);
}

Ref<ClipPlayer> SetPieces::Put(SceneObject& scene, int32_t model, int32_t skin, const Vec3& place, const Vec3& angles) {
    const Ref<SceneObject> piece = AssetLoad::CreateMonsterSkinLoad(model, skin);
    if (!piece)
        return {};
    piece->Attach(scene, place);
    piece->SetAngles(angles);
    return piece->Get<ClipPlayer>();
}

bool SetPieces::Learn(ClipPlayer& player, int32_t model, int32_t clip) {
    const std::string name = ClipName(clip);
    // Loaded once per player; the player is asked again afterwards, because loading may have
    // brought nothing.
    if (!player.Has(name))
        player.Add(AssetLoad::MonsterAnimationLoad(model, clip), name);
    return player.Has(name);
}

void SetPieces::ShowAt(Ref<SceneObject>& effect, const std::string& name, const Vec3& place, bool visible) {
    // The place counts only when the effect is made; later calls just switch it.
    if (!effect) {
        effect = AssetLoad::CreateCommonNameEffect(name);
        if (effect)
            effect->SetWorldPosition(place);
    }
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(visible, effect);
}
