#include "actors/player/PlayerActor.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"

// Game masters can hide themselves, and film the world without screens and pointer.

void InGameManager::YJ_ToggleYoungJaVisible() {
    constexpr int32_t shown = 1, hidden = 2;
    if (const Ref<PlayerActor> own = OwnPlayer())
        Network().T_GM_STATE(own->AvatarInfo.mGMState == shown ? hidden : shown);
}

void InGameManager::YJ_OnYoungJaVisibleChange() {
    if (const Ref<PlayerActor> own = OwnPlayer())
        own->OnYoungJaVisibleChange();
    YJ_ConditionalShowCursor();
}

void InGameManager::YJ_ConditionalShowCursor() {
    const Ref<PlayerActor> own = OwnPlayer();
    const bool films = UICam && !UICam->Enabled() && own && own->IsYoungJaButIsInvisible();
    engine::SetCursor(!films, films);
}

void InGameManager::YJ_ToggleUICameraEnable() {
    if (!UICam)
        return;
    UICam->SetEnabled(!UICam->Enabled());
    YJ_ConditionalShowCursor();
}
