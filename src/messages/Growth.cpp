#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/Wire.h"
#include "rules/CurrentCharacter.h"
#include "ui/hud/UIInGame.h"

void S02_NETWORK_OBJECT::R_OUTLAW_STATE_OK(wire::WireReader& message) {
    if (const engine::Ref<UIInGame> hud = UIInGame::Instance(); hud && message.Read<int32_t>() == 0)
        hud->SetActivateOutLawBtn(UtilitySetting::GET_CURRENT_AVATAR().mOutlawState);
}
