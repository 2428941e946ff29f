/*
 * Handles the server's answers about an account: loading it, deleting it and restoring it. Each
 * handler lowers the wait flag of its request and then goes by the result in the message. Loading
 * fills the globals and hands the avatars to the title panel, while the other two can end in
 * Close() and a return to the login scene.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "boot/TITLEPanelUI.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "net/records/G_AVATAR_INFO.h"
#include "net/records/G_MEMBER_INFO.h"
#include "ui/framework/UIController.h"

using namespace engine;

// The whole message is decoded before the flag falls or a panel is told, so one that is too short
// throws before either happens. The fields have no marks of their own: the order of the reads is
// the wire order.
void S02_NETWORK_OBJECT::R_LOAD_OK(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    const auto result = message.Read<int32_t>();
    // These three go straight into the globals before the result is judged, so a refused load
    // overwrites them too.
    message(global.mPLAYER_LIMIT_NUM);
    message(global.mPLAYER_PRESENT_NUM);
    message(global.mCHANNEL_NUMBER);
    const G_MEMBER_INFO& member = PACKET_TO_G_MEMBER_INFO(message);
    const std::string account = message.Read(wire::Text(101));
    // Reads one record for every slot of the array, whatever the result, so its length must match
    // the number on the wire.
    for (int i = 0; i < mG_AVATAR_INFO_FOR_PACKET.Length(); ++i)
        PACKET_TO_G_AVATAR_INFO(message, i);
    TITLEPanelUI::CreateStates mayCreate;
    message(mayCreate.total);
    for (int32_t& state : mayCreate.tribes)
        message(state);

    mWaitForPacketResult = false;
    // The title hears of refusals too, so this stands before the return below. It may be absent.
    if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->R_LOAD_OK(result, member.mBlockInfo, account, mG_AVATAR_INFO_FOR_PACKET, mayCreate);
    if (result != 0 && result != 14) // 14: the account waits for its deletion and may be restored
        return Close();
    const int32_t bought[] = {member.mFirstBuyGold_1_for_mycard, member.mFirstBuyGold_2_for_mycard,
                              member.mFirstBuyGold_3_for_mycard, member.mFirstBuyGold_4_for_mycard,
                              member.mFirstBuyGold_5_for_mycard, member.mFirstBuyGold_6_for_mycard,
                              member.mFirstBuyGold_7_for_mycard, member.mFirstBuyGold_8_for_mycard};
    // Index 0 takes mFirstBuyGold_1_for_mycard and index 7 takes mFirstBuyGold_8_for_mycard.
    for (int i = 0; i < 8; ++i)
        global.mFirstBuyGold[i] = bought[i];
    if (S03_DATA_OBJECT::Instance().GET_COMMON_INFO_DATA(10).CheckIsLevelAchieve()) {
        global.mEvent_1 = member.mEvent_1;
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_REFRESH_LEADER_CHARACTER);
    }
}

void S02_NETWORK_OBJECT::R_UNSIGN_ACCOUNT(wire::WireReader& message) {
    mWaitForItemPacket = false;
    message.Skip(4);
    // Here 1 leaves everything as it is; any other number leads back to the login scene.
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
    // Here 0 is the result that leads back to the login scene; after any other, only the flag has
    // changed.
    if (message.Read<int32_t>() != 0)
        return;
    Close();
    LoadScene("M02_LOGIN");
}
