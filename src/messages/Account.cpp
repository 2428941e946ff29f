/*
 * Takes in what the server sends about the account: how full the game is, the answer to the login,
 * the end or return of an account, its link to another login, changes to its characters and timed
 * events. Each handler that uses its message reads the fields one after another, so the order of
 * reads must match the order in which they were written. What lasts goes into the global object;
 * the rest goes straight to a screen or out as a broadcast. Some results also close the connection
 * or lead back to the title.
 */
#include "net/E_EVENT_TYPE_CHECK.h"
#include "net/S02_NETWORK_OBJECT.h"

#include "actors/player/OwnCharacter.h"
#include "boot/LOGINPanelUI.h"
#include "boot/TITLEPanelUI.h"
#include "core/BroadCastMessenger.h"
#include "core/ReturnToTitle.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/CharacterNames.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/Obstacles.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;

void S02_NETWORK_OBJECT::R_PLAYER_NUM_INFO(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = Global();
    message(global.mPLAYER_LIMIT_NUM);
    message(global.mPLAYER_PRESENT_NUM);
}

void S02_NETWORK_OBJECT::R_LOAD_OK(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = Global();
    const auto result = message.Read<int32_t>();
    message(global.mPLAYER_LIMIT_NUM);
    message(global.mPLAYER_PRESENT_NUM);
    message(global.mCHANNEL_NUMBER);
    // The member's record, the account name, the characters and the creation states follow each
    // other without marks between them. One read too many or too few here shifts all that comes
    // after it.
    const G_MEMBER_INFO& member = PACKET_TO_G_MEMBER_INFO(message);
    const std::string account = message.Read(wire::Text(101));
    // One record is read for each place in the array, so its length must be the number that the
    // message carries.
    for (int i = 0; i < mG_AVATAR_INFO_FOR_PACKET.Length(); ++i)
        PACKET_TO_G_AVATAR_INFO(message, i);
    TITLEPanelUI::CreateStates mayCreate;
    message(mayCreate.total);
    for (int32_t& state : mayCreate.tribes)
        message(state);

    // The title hears of every result, failures too, and does so before the connection may be
    // closed below.
    if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->R_LOAD_OK(result, member.mBlockInfo, account, mG_AVATAR_INFO_FOR_PACKET, mayCreate);
    // By now the player counts and the channel are stored even for a refused login; the purchases
    // and the event below are not.
    if (result != 0 && result != 14) // 14: the account waits for its deletion and may be restored
        return Close();
    // The fields count from 1 and the global array from 0: mFirstBuyGold_3_for_mycard ends up in
    // mFirstBuyGold[2].
    const int32_t bought[] = {member.mFirstBuyGold_1_for_mycard, member.mFirstBuyGold_2_for_mycard,
                              member.mFirstBuyGold_3_for_mycard, member.mFirstBuyGold_4_for_mycard,
                              member.mFirstBuyGold_5_for_mycard, member.mFirstBuyGold_6_for_mycard,
                              member.mFirstBuyGold_7_for_mycard, member.mFirstBuyGold_8_for_mycard};
    for (int i = 0; i < 8; ++i)
        global.mFirstBuyGold[i] = bought[i];
    // Without this condition mEvent_1 keeps the value it had before, and nobody is told to refresh
    // the leader.
    if (Contents().GET_COMMON_INFO_DATA(10).CheckIsLevelAchieve()) {
        global.mEvent_1 = member.mEvent_1;
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_REFRESH_LEADER_CHARACTER);
    }
}

void S02_NETWORK_OBJECT::R_UNSIGN_ACCOUNT(wire::WireReader& message) {
    message.Skip(4);
    // Here 1 is the answer that changes nothing. Any other number, 0 included, logs the player
    // out.
    if (message.Read<int32_t>() == 1)
        return;
    LogOut(); // to an account that there is no longer
}

void S02_NETWORK_OBJECT::R_RESTORE_ACCOUNT(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    Close();
    ReturnToTitle();
}

void S02_NETWORK_OBJECT::R_LINK_OK(wire::WireReader& message) {
    constexpr int32_t linked = 0, belongsToAnother = 100;
    const auto result = message.Read<int32_t>();
    const auto type = message.Read<E_LOGIN_TYPE>();
    // Everything is read before the result is judged, but a failed link stores none of it.
    const std::string id = message.Read(wire::Text(101)), email = message.Read(wire::Text(101));

    S01_GLOBAL_OBJECT& global = Global();
    // A result of 100 shows text 12648, any other failure 12085.
    if (result != linked)
        return global.SHOW_MESSAGE_1(result == belongsToAnother ? 12648 : 12085);
    global.mLoginType = type;
    global.SocialID = id;
    global.UserEmailAdress = email;
    global.mGuest = false;
    // The stored guest goes together with the flag above, so that the settings and the running
    // game agree.
    Settings().Delete(LOGINPanelUI::StoredGuest);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_SOCIAL_LINK_FINISH);
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
    global.SHOW_MESSAGE_1(994203);
}

// Changes to characters

void S02_NETWORK_OBJECT::R_CHANGE_NAME_OK(wire::WireReader& message) {
    // Declarators are initialised from left to right, so the result is read before the slot. As
    // two reads among a call's arguments they would have no fixed order.
    const auto result = message.Read<int32_t>(), slot = message.Read<int32_t>();
    const G_AVATAR_INFO& character = PACKET_TO_G_AVATAR_INFO(message, 0);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_RENAME_AVATAR, result, slot, character);
}

void S02_NETWORK_OBJECT::R_CHANGE_LOOK_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>();
    // A failed change of look ends here without a word, whereas the changes of name and tribe pass
    // on every result.
    if (result == 0)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_LOOKCHANGE_AVATAR, result);
}

void S02_NETWORK_OBJECT::R_TRIBE_CHANGE(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), slot = message.Read<int32_t>();
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_TRIBE_CHANGE, result, slot);
}

void S02_NETWORK_OBJECT::R_CHECK_TRADE_AND_MAIL(wire::WireReader& message) {
    using enum E_EVENT_TYPE_CHECK;
    constexpr int32_t free = 0, goodsOnMarket = 1, mailWaits = 2; // results
    const auto result = message.Read<int32_t>();
    const auto change = message.Read<E_EVENT_TYPE_CHECK>();
    if (change != TRIBE_CHANGE_CHECK && change != NICK_CHANGE_CHECK)
        return;
    const bool isTribe = change == TRIBE_CHANGE_CHECK;
    std::vector<int32_t> obstacles;
    if (result == goodsOnMarket)
        obstacles.push_back(isTribe ? 12582_text : 100595_text);
    // With goods on the market the result has no room for waiting mail, so the client looks for
    // mail itself. A rename answered with 1 while mail waits lists both 100595 and 12617.
    if (result == mailWaits || (result == goodsOnMarket && UtilitySetting::HasMyMail())) // the server names one alone
        obstacles.push_back(isTribe ? 12583_text : 12617_text);
    if (isTribe)
        TellObstacles(12585_text, obstacles);
    // For a rename CheckCanRename gets the list even if the result is not free, because it stands
    // before that test. A result unknown here adds no obstacle, yet does not let the player
    // through either.
    if ((isTribe || UtilitySetting::CheckCanRename(obstacles)) && result == free)
        ReturnToTitle(isTribe ? E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE : E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE);
}

// Events

void S02_NETWORK_OBJECT::R_GET_TIME_EVENT_INFO_BY_ONE_USER(wire::WireReader& message) {
    const auto count = message.Read<int32_t>();
    for (int32_t i = 0; i < count; ++i) {
        // A reference to the entry itself, which the lookup creates empty for a new type. A known
        // event is updated in place, so whoever shares it sees the new time, and events that the
        // message does not name stay as they were.
        std::shared_ptr<TIME_EVENT_INFO>& event =
            Global().dicEventInfo[message.Read<TIME_EVENT_INFO::TIME_EVENT_TYPE>()];
        if (!event)
            event = std::make_shared<TIME_EVENT_INFO>();
        message(event->mEventTime);
        message(event->mEventStatus);
    }
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_TimeEventCheck);
}

void S02_NETWORK_OBJECT::R_LOGIN_SERVER_TIME(wire::WireReader&) {
    // The client keeps its own time.
}
