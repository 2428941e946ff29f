/*
 * Clears the global state in widening circles: what belonged to a zone, then everything of the
 * player, then the account itself. ForgetThePlayer includes ForgetTheOldZone, and ReturnToTitle
 * runs it before loading the login scene. LogOut goes furthest: it closes the connection, signs
 * out of the outside account and deletes the stored password before it returns to the title.
 */
#include "core/ReturnToTitle.h"

#include "boot/LOGINPanelUI.h"
#include "boot/SocialManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "data/DIALOG_INFO.h"
#include "data/ZONE_DATA.h"
#include "engine/device/Settings.h"
#include "engine/device/SignIn.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Waiting.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/ITEM_FACTOR.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "rules/Fights.h"
#include "rules/LastItemUse.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/Crafting.h"
#include "ui/hud/chat/ChatSoFar.h"

using namespace engine;

namespace {

void ForgetHisWay(S01_GLOBAL_OBJECT& global) {
    global.mZONE_NUMBER = 0;
    global.mZONE_DATA = {};
    global.IsChangeZoneNumber = global.IsCurrQuestPurpose = false;
    // Done without the zone test of ForgetTheOldZone, so no route outlives the player, wherever it
    // led.
    global.InitAutoMoveCoord();
}

void ForgetWhatRan(S01_GLOBAL_OBJECT& global) {
    global.IsGuildRaidPlaying = false;
    global.mCASTLE_PRISON_STATE = global.mCASTLE_PRISON_TIME = 0;
    global.Killer.reset();
    Network().ReviveSeconds.reset();
    global.MyBattleFieldPoint = global.MyBattleFieldRanking = 0;
    global.MyResultBattleFieldPoint = global.MyResultBattleFieldRanking = 0;
    global.dicUserBuffList.clear();
    global.FixedTermBuffDataList.clear();
}

void ForgetNotices(S01_GLOBAL_OBJECT& global) {
    // The queues are listed by pointer so that the loop empties the global ones and not copies.
    for (std::deque<std::string>* waiting : {&global.Queue_Msg, &global.Queue_Msg2, &global.Queue_Msg4})
        waiting->clear();
    global.Queue_Icon_Msg.clear();
}

// These values live in a namespace and not in a scene object, so loading another scene does not
// reset them.
void ForgetPauses() {
    using namespace UtilitySetting;
    AVATAR_IS_BATTLE_STATE = USE_HOSIN_SKILL_DELAY_T_INITIATE = false;
    BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = DELTA_CHANNEL_CHANGE_T = DELTA_HOSIN_USE_T = HOSIN_UI_AMOUNT = 0;
}

void ForgetHisThings() {
    LastItemUse() = {};
    LastChat() = {};
    ForgetUntold();
    UtilitySetting::PREV_CHANGE_EQUIP_ITEM.Initialize();
    IAPManager::Instance().Initialize(); // what he has paid stays remembered
}

// mLoginType is not touched here, so it still names the last way of signing in.
void ForgetTheAccount(S01_GLOBAL_OBJECT& global) {
    global.mG_ID.clear();
    global.SocialID.clear();
    global.UserEmailAdress.clear();
    global.mGuest = false;
    UtilitySetting::id = UtilitySetting::pw = "";
}

} // namespace

void ForgetTheOldZone() {
    S01_GLOBAL_OBJECT& global = Global();
    ForgetWaitingRequests();
    global.TradePartner.reset();
    global.Queue_Icon_Msg.clear(); // nobody speaks there any more
    // A route to zone 12 is kept on arrival in zone 12 and dropped when the present zone is
    // another one.
    if (global.mAUTO_MOVE_DEST_ZONE_NUMBER != global.mZONE_NUMBER)
        global.InitAutoMoveCoord(); // it did not lead here
}

void ForgetThePlayer() {
    S01_GLOBAL_OBJECT& global = Global();
    ForgetTheOldZone();
    ForgetHisWay(global);
    ForgetWhatRan(global);
    ForgetNotices(global);
    ForgetPauses();
    ForgetHisThings();
}

void ReturnToTitle(E_LOGIN_SCENE_STEP step) {
    S01_GLOBAL_OBJECT& global = Global();
    ForgetThePlayer();
    // Only E_NONE drops the account. Any other step keeps the identity, and the login scene can
    // read the step from changeCharacterStep.
    if (step == E_LOGIN_SCENE_STEP::E_NONE)
        ForgetTheAccount(global);
    global.changeCharacterStep = step;
    LoadScene("M02_LOGIN");
}

void LogOut() {
    const E_LOGIN_TYPE type = Global().mLoginType;
    Network().Close();
    if (const Ref<SocialManager> accounts = SocialManager::instance) {
        if (type == E_LOGIN_TYPE::E_FACEBOOK)
            accounts->FaceBookSignOut();
        // SignedIn is asked here because GPGS_LogOut does not ask it itself, while FaceBookSignOut
        // does.
        if (type == E_LOGIN_TYPE::E_GOOGLE && SignedIn(SocialAccount::Google))
            accounts->GPGS_LogOut();
    }
    // Only the password goes. The stored id and the guest's identifier stay in the settings for
    // the next login.
    Credentials().Delete(LOGINPanelUI::StoredPassword);
    Global().STOP_BGM_SOUND();
    ReturnToTitle();
}
