#include "actors/player/OwnCharacter.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UIPopUpCommon.h"

namespace {

/// Where no guild master can call his people.
bool RefusesSummons(int32_t zone) {
    static constexpr std::pair<int32_t, int32_t> Zones[] = {{42, 43}, {45, 85}, {110, 112}, {203, 204}};
    return std::ranges::any_of(Zones, [&](const auto& range) { return zone >= range.first && zone <= range.second; });
}

} // namespace

// The last three digits of what the server sends are the zone.

void UIController::GuildSummonAnswer(int32_t zoneNumber) {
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
    S01_GLOBAL_OBJECT& global = Global();
    if (RefusesSummons(zoneNumber) ||
        (zoneNumber == SpecialZone::DragonPlain && global.mG_WORLD_INFO.mTribeOccupationBattleState != 0))
        return false;
    if (UtilitySetting::GET_CURRENT_AVATAR().mLevel >= Data().GetZoneData(zoneNumber).mMinLevel)
        return true;
    global.SHOW_MESSAGE_1(12594);
    return false;
}

void UIController::GuildSummonAnswerOk() {
    if (!UtilitySetting::IsCharacterAlive())
        return Global().SHOW_MESSAGE_1(12109);
    ClearPopup();
    Network().T_GUILD_SUMMON_ANSWER(Parameter);
}
