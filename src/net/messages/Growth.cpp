/*
 * Ends the wait for the outlaw request and, on result 0, sets the HUD button from the current
 * avatar's mOutlawState, not from the message. Without a HUD the result stays unread.
 */
#include "core/UtilitySetting.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Wire.h"
#include "net/records/G_AVATAR_INFO.h"
#include "ui/hud/UIInGame.h"

void S02_NETWORK_OBJECT::R_OUTLAW_STATE_OK(wire::WireReader& message) {
    mWaitForItemPacket = false;
    if (const engine::Ref<UIInGame> hud = UIInGame::Instance(); hud && message.Read<int32_t>() == 0)
        hud->SetActivateOutLawBtn(UtilitySetting::GET_CURRENT_AVATAR().mOutlawState);
}
