/*
 * Feeds one of the account's characters into the shared model builder and hangs the resulting
 * parts, at modelPos, below a root object that is made on first use.
 */
#include "character_select/models/CHARMODELManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"

using namespace engine;

Ref<CHARMODELManager> CHARMODELManager::Instance() {
    return OfScene<CHARMODELManager>("CHARMODELManager");
}

void CHARMODELManager::LoadCharModel(int32_t charAvatarSlotIndex) {
    const Array<G_AVATAR_INFO>& characters = Global().mG_AVATAR_INFO;
    // An index outside the list, such as -1 or Length(), leaves the model that stands there
    // untouched.
    if (charAvatarSlotIndex >= 0 && charAvatarSlotIndex < characters.Length())
        LoadCharModel(characters[charAvatarSlotIndex]);
}

void CHARMODELManager::LoadCharModel(const G_AVATAR_INFO& avatarInfo) {
    Build({avatarInfo, true});
}

Ref<SceneObject> CHARMODELManager::Root() {
    if (!mCharModelBase)
        mCharModelBase = Create("CharModel");
    return mCharModelBase;
}

void CHARMODELManager::Place(SceneObject& part) {
    part.Attach(Root(), modelPos);
}
