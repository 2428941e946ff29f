/*
 * Moves effects out of hats, masks and costumes onto bones of the wearer, which FindBone looks up
 * by name. The moved objects are handed back, since they no longer hang below the part they came
 * with and do not go when it goes.
 */
#include "actors/model/PlayerCharSkeleton.h"

#include "actors/model/PCPartsFx.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

bool PlayerCharSkeleton::Hang(SceneObject& object, const std::string& bone, const Vec3& angles) const {
    const Ref<SceneObject> place = FindBone(bone);
    if (!place)
        return false;
    object.SetParent(place, true);
    object.SetPosition(Vec3(0));
    object.SetAngles(angles);
    return true;
}

Ref<SceneObject> PlayerCharSkeleton::HangEffect(const SceneObject& part) const {
    const Ref<PCPartsFx> effect = part.GetBelow<PCPartsFx>();
    if (!effect || !effect->ParentBone || !Hang(effect->Object(), effect->ParentBone->Name()))
        return nullptr;
    return effect->Object();
}

std::vector<Ref<SceneObject>> PlayerCharSkeleton::HangEffects(const Ref<SceneObject>& costume, bool hiddenToo) const {
    // The whole tree is listed before anything moves, because hanging an object changes the
    // children being walked.
    std::vector<Ref<SceneObject>> below{costume}, hung;
    for (size_t i = 0; i < below.size(); ++i) // grows by what hangs below
        for (const Ref<SceneObject>& child : below[i]->Children())
            below.push_back(child);
    for (const Ref<SceneObject>& object : below) {
        // EFFECT_Head_2 goes to the bone Head: what follows a second underscore is ignored, so a
        // bone with an underscore in its name cannot be reached.
        const std::vector<std::string> words = Split(object->Name(), '_');
        if (words.size() > 1 && words[0] == "EFFECT" && (hiddenToo || object->Visible()) &&
            Hang(*object, words[1], {-90, 90, 0}))
            hung.push_back(object);
    }
    return hung;
}

DESCRIBE(PlayerCharSkeleton, Component, Bip01);
