/*
 * Turns the buttons of popups in which another player asks something into replies to
 * QuestionsOfOthers. Most callbacks go straight to Answer, which looks at the character's state,
 * replies and closes the popup. Accepting a party is checked first, and the level combat callbacks
 * bypass Answer altogether.
 */
#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/ZoneMove.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"

using namespace engine;

namespace {

constexpr auto Accept = QuestionsOfOthers::Yes, Refuse = QuestionsOfOthers::No;

void Answer(QuestionsOfOthers::Answer answer) {
    // The dead character's click counts neither as yes nor as no, whichever button it was.
    if (UtilitySetting::IsCharacterDead())
        QuestionsOfOthers::BoxIsTaken(); // by his death: he is asked again
    else
        QuestionsOfOthers::Reply(answer);
    UIController::ClosePopup();
}

} // namespace

bool QuestionsOfOthers::MustWait() {
    // An open trade holds questions back just as death does.
    return UtilitySetting::IsCharacterDead() || Global().TradePartner;
}

void S02_NETWORK_OBJECT::onCallbackPvpResponseOk() {
    Answer(Accept);
}

void S02_NETWORK_OBJECT::onCallbackPvpResponseCancel() {
    Answer(Refuse);
}

void S02_NETWORK_OBJECT::onCallbackTradeResponseOk() {
    Answer(Accept);
}

void S02_NETWORK_OBJECT::onCallbackTradeResponseCancel() {
    Answer(Refuse);
}

void S02_NETWORK_OBJECT::onCallbackFriendRequestResponseOK() {
    Answer(Accept);
}

void S02_NETWORK_OBJECT::onCallbackFriendRequestResponseCancel() {
    Answer(Refuse);
}

/// Nobody is in two parties. Whoever has asked may do so again.
void S02_NETWORK_OBJECT::onCallbackPartyResponseOk() {
    // Someone already in a party gets message 100592 instead, and the question ends in Miss rather
    // than in a yes or no.
    if (!UtilitySetting::HasParty())
        return Answer(Accept);
    Global().SHOW_MESSAGE_1(100592);
    QuestionsOfOthers::Miss();
    UIController::ClosePopup();
}

void S02_NETWORK_OBJECT::onCallbackPartyResponseCancel() {
    Answer(Refuse);
}

void S02_NETWORK_OBJECT::onCallbackLevelCombat_ResponseOk() {
    // Three outcomes: an open battle moves the character there, a closed one with an index of 0 or
    // more shows message 10275, and a negative index shows nothing. The popup closes in each case.
    if (UtilitySetting::IsLevelBattleOpen())
        T_ZONE_1(ZoneMove::ToLevelBattle, 0, 0);
    else if (UtilitySetting::Get_LevelCombatIndex() >= 0)
        Global().SHOW_MESSAGE_1(10275);
    UIController::ClosePopup();
}

// Differs by one underscore from onCallbackPvpResponseCancel, which refuses; this one closes the
// popup without any reply.
void S02_NETWORK_OBJECT::onCallbackPvpResponse_Cancel() {
    UIController::ClosePopup();
}
