/*
 * Asks the player whether to follow a guild summons. GuildSummonAnswer ignores zones he may not go
 * to and passes the question to QuestionsOfOthers; Parameter carries the number on to the handler
 * for yes. Only a yes is sent to the server.
 */
#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/Company.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UIPopUpCommon.h"

// The last three digits of what the server sends are the zone.

void UIController::GuildSummonAnswer(int32_t zoneNumber) {
    // A number such as 12037 gives zone 37. The test needs the zone alone, but the whole number is
    // kept for the reply.
    if (!SummonToMasterAvailable(zoneNumber % 1000))
        return;
    const auto ask = [this, zoneNumber] {
        SetActiveCommunityResponsePopup(UIPopUpCommon::GuildSummons, "",
                                        Callback(this, &UIController::GuildSummonAnswerOk),
                                        Callback(this, &UIController::GuildSummonAnswerCancel));
        Parameter = zoneNumber;
    };
    QuestionsOfOthers::Ask({.ask = ask}); // no player awaits an answer
}

bool UIController::SummonToMasterAvailable(int32_t zoneNumber) {
    return UtilitySetting::MayFollowMasterTo(zoneNumber);
}

void UIController::GuildSummonAnswerOk() {
    // A dead character gets a message and nothing is closed, so the question stays open.
    if (!UtilitySetting::IsCharacterAlive())
        return Global().SHOW_MESSAGE_1(12109);
    QuestionsOfOthers::Reply(QuestionsOfOthers::Yes);
    ClearPopup();
    Network().T_GUILD_SUMMON_ANSWER(Parameter);
}

void UIController::GuildSummonAnswerCancel() {
    QuestionsOfOthers::Reply(QuestionsOfOthers::No);
    ClearPopup();
}
