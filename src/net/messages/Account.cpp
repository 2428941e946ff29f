#include "net/S02_NETWORK_OBJECT.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/Wire.h"

using namespace engine;

void S02_NETWORK_OBJECT::R_UNSIGN_ACCOUNT(wire::WireReader& message) {
    mWaitForItemPacket = false;
    message.Skip(4);
    if (message.Read<int32_t>() == 1)
        return;
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    global.STOP_BGM_SOUND();
    global.InitAutoMoveCoord();
    Close();
    LoadScene("M02_LOGIN");
}

void S02_NETWORK_OBJECT::R_RESTORE_ACCOUNT(wire::WireReader& message) {
    mWaitForPacketResult = false;
    if (message.Read<int32_t>() != 0)
        return;
    Close();
    LoadScene("M02_LOGIN");
}
