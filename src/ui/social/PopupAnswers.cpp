#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"

using namespace engine;

namespace {

enum Kind : int32_t { Duel = 3, Trade = 6, Friendship = 12, Party = 17 };
constexpr auto Accept = QuestionsOfOthers::Yes, Refuse = QuestionsOfOthers::No;

} // namespace

bool QuestionsOfOthers::HasFallen() {
    return UtilitySetting::IsCharacterDead();
}

void S02_NETWORK_OBJECT::AnswerCommunity(int32_t kind, int32_t answer) {
    const bool needsLife = kind == Duel || kind == Trade;
    if (needsLife && !UtilitySetting::IsCharacterAlive())
        QuestionsOfOthers::BoxIsTaken(); // by his death: he is asked again
    else
        QuestionsOfOthers::Reply(QuestionsOfOthers::Answer(answer));
    UIController::ClosePopup();
}

void S02_NETWORK_OBJECT::onCallbackPvpResponseOk() {
    AnswerCommunity(Duel, Accept);
}

void S02_NETWORK_OBJECT::onCallbackPvpResponseCancel() {
    AnswerCommunity(Duel, Refuse);
}

void S02_NETWORK_OBJECT::onCallbackTradeResponseOk() {
    AnswerCommunity(Trade, Accept);
}

void S02_NETWORK_OBJECT::onCallbackTradeResponseCancel() {
    AnswerCommunity(Trade, Refuse);
}

void S02_NETWORK_OBJECT::onCallbackFriendRequestResponseOK() {
    AnswerCommunity(Friendship, Accept);
}

void S02_NETWORK_OBJECT::onCallbackFriendRequestResponseCancel() {
    AnswerCommunity(Friendship, Refuse);
}

void S02_NETWORK_OBJECT::onCallbackPartyResponseOk() {
    AnswerCommunity(Party, Accept);
}

void S02_NETWORK_OBJECT::onCallbackPartyResponseCancel() {
    AnswerCommunity(Party, Refuse);
}

void S02_NETWORK_OBJECT::onCallbackLevelCombat_ResponseOk() {
    if (UtilitySetting::IsLevelBattleOpen())
        T_ZONE_1(5, 0, 0);
    else if (UtilitySetting::Get_LevelCombatIndex() >= 0)
        Global().SHOW_MESSAGE_1(10275);
    UIController::ClosePopup();
}

void S02_NETWORK_OBJECT::onCallbackPvpResponse_Cancel() {
    UIController::ClosePopup();
}
