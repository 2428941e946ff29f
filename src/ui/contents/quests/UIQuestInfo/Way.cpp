// The way to what the quest asks for next, and the mission of the day once the story is over.

#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/ui/Input.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "rules/Refusals.h"
#include "rules/TribeZones.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/LeadAway.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace UtilitySetting;

namespace {

/// Those of other zones have none yet.
Vec3 PlaceOf(int32_t npc) {
    const Ref<InGameManager> play = InGameManager::Instance();
    // A zero vector stands for an unknown place, here as well as for a person who is not found.
    // LookAtSpeaker and HasLeftSpeaker test for it before they measure anything.
    if (!play)
        return {0, 0, 0};
    const auto found = std::ranges::find_if(play->Npcs, [&](const Ref<NPCActor>& actor) {
        return actor && actor->mValidState && actor->NpcInfo.mIndex == npc;
    });
    return found == play->Npcs.end() ? Vec3{0, 0, 0} : (*found)->GetCoord1();
}

} // namespace

void UIQuestInfo::OnClickQuestAction() {
    SET_ACTIVE_GAMEOBJECT(false, QuestGuideFinger);
    // With no quest to proceed with, the button leads to the hunting ground, or else turns to the
    // mission of the day.
    if (!findPossibleToProceedQuest())
        return HuntsMeanwhile() ? GoToKind(HuntingGround(), 0) : AskForMission();
    const auto type = QuestType(GET_CURRENT_AVATAR().mQuestInfo[2]);
    // People come before tasks: GoToTask is reached only when NextPerson names nobody, that is,
    // while an accepted quest is unfulfilled and its type asks for no talk.
    if (const std::optional<Person> next = NextPerson())
        GoTo(*next);
    else if (type >= QuestType::Defeat && type <= QuestType::Visit)
        GoToTask();
}

bool UIQuestInfo::IsInTalk() const {
    return SpeechInfoRoot && SpeechInfoRoot->Active();
}

bool UIQuestInfo::TalkTo(int32_t npc) {
    // An open dialogue blocks a new walk, so touching somebody in mid-talk changes nothing.
    if (IsInTalk() || !findPossibleToProceedQuest())
        return false;
    const std::optional<Person> next = NextPerson();
    if (!next || next->npc != npc)
        return false;
    // The dialogue is not opened here; the touch starts the same way as the tracker's button does.
    GoTo(*next);
    return true;
}

std::optional<UIQuestInfo::Person> UIQuestInfo::NextPerson() const {
    const QUEST_DATA& quest = Quest();
    if (currQuestInfoStep == Offered)
        return Person{quest.mStartNPCNumber, quest.mStartNPCZoneNumber};
    const auto type = QuestType(GET_CURRENT_AVATAR().mQuestInfo[2]);
    // Fulfilment is tested before the types below, so a finished Fetch leads to the end person and
    // no longer to the one in between.
    if (IsFulfilled() || type == QuestType::Bring || type == QuestType::Visit)
        return Person{quest.mEndNPCNumber, quest.mEndNPCZoneNumber};
    if (type == QuestType::Fetch || type == QuestType::Exchange)
        return Person{quest.mProcessNPCNumber, quest.mProcessNPCZoneNumber};
    return {};
}

void UIQuestInfo::GoTo(const Person& person) {
    setAutoMove(person.zone, person.npc, ToPerson, PlaceOf(person.npc));
}

void UIQuestInfo::GoToTask() {
    const QUEST_DATA& quest = Quest();
    // The entries are the zone followed by x, y and z; the target is the first entry of the
    // solution.
    const auto& place = quest.mSummonInfo;
    setAutoMove(place[0], quest.mSolution[0], ToPlace, {place[1], place[2], place[3]});
}

void UIQuestInfo::setAutoMove(int32_t zone, int32_t target, int32_t targetSort, const Vec3& place) {
    // Both refusals come before Lead, so a way that cannot be taken leaves the flag and
    // destinationPos as they were. If both values are -1, the player hears about the zone.
    if (zone == -1)
        return Refuse(11084_text);
    if (target == -1)
        return Refuse(11085_text);
    // The captures are copies, place included, because LeadAway receives the lambda and may run it
    // after this function has returned. Within the same zone it runs at once.
    const auto lead = [=, this] { Lead(zone, target, targetSort, place); };
    zone == Global().mZONE_NUMBER ? lead() : LeadAway(VDStringTable::Get(12488), {this, lead});
}

void UIQuestInfo::Lead(int32_t zone, int32_t target, int32_t targetSort, Vec3 place) {
    Global().IsCurrQuestPurpose = true;
    // The dialogue hands this place on to the actor info of the HUD.
    destinationPos = place;
    Global().SET_AUTO_MOVE_INFO(true, targetSort, zone, target, place.x, place.y, place.z);
}

/// From right behind, the own character would hide who speaks; from the front, the dialogue. In a tall picture the
/// drawer covers whoever stands at the left, and the edge is near.
void UIQuestInfo::LookAtSpeaker() const {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const Vec3 place = PlaceOf(speaker);
    // A missing own player ends the test before play is touched, so the order of these conditions
    // matters. An unknown place leaves the camera as it is.
    if (!own || !play->MainCamObj || place == Vec3(0))
        return;
    const Vec3 way = place - own->GetCoord1();
    // A screen of 1080 by 1920 counts as tall and takes the first branch; 1920 by 1080 takes the
    // second.
    if (const Vec2 screen = engine::ScreenSize(); screen.y > screen.x)
        play->MainCamObj->ShowBeside(way, 20, 24, true);
    else
        play->MainCamObj->ShowBeside(way, 38, 75);
}

bool UIQuestInfo::HasLeftSpeaker() const {
    constexpr float Earshot = 12;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const Vec3 place = PlaceOf(speaker);
    // Without an own player or a known place the answer is false, so missing data does not count
    // as walking away. Exactly 12 is still within earshot.
    return own && place != Vec3(0) && glm::distance(place, own->GetCoord1()) > Earshot;
}

/// To the nearest monster of that kind.
void UIQuestInfo::GoToKind(int32_t zone, int32_t kind) {
    // The place is the negated map correction, whose second number belongs to z: a correction of
    // (100, -50) gives (-100, 0, 50).
    const Vec2 toMiddle = Data().mZONE_INFO.Get(zone).mMapCorrectionPos;
    setAutoMove(zone, kind, ToKind, {-toMiddle.x, 0, -toMiddle.y});
}

/// To those that count for it.
void UIQuestInfo::GoToMission() {
    // Zone 0 means that there is no zone for the mission, and nothing happens then.
    if (const int32_t zone = DailyMissionZone(); zone != 0)
        GoToKind(zone, Data().GET_SOLUTION_WITH_DAILY_MISSION_DATA(GET_CURRENT_AVATAR().mDayQuestInfo[0], 0));
}

void UIQuestInfo::AskForMission() {
    using namespace QuestStage;
    enum Wish : int32_t { Begin = 1, End };
    constexpr int32_t Missions = 310;
    // Before the end of the story there is no mission: the player is told so, and reset closes the
    // dialogue.
    if (!IsLastQuestComplete(StoryLevel)) {
        Refuse(11081_text);
        return reset();
    }
    // A reference, so the test for Begun reads the record afresh after the request to begin. If
    // the stage is still another one, this click ends there.
    const Array<int32_t>& progress = GET_CURRENT_AVATAR().mDayQuestInfo;
    if (!Data().GET_CONTENTS_ACTIVE_DATA(Missions))
        return;
    if (progress[1] == Open)
        Network().T_DAY_QUEST(Begin);
    if (progress[1] != Begun)
        return;
    if (!IsDailyMissionCleared())
        return GoToMission();
    const DAILY_MISSION_DATA& mission = Data().mDAILY_MISSION_INFO.Get(progress[0]);
    // The reward is requested only once level and room have both passed; the first that fails
    // gives the single message.
    if (GET_CURRENT_AVATAR().mLevel < mission.mMinLevel)
        Refuse(11079_text);
    else if (!HasRoomForRewards(mission.mReward))
        Refuse(11080_text);
    else
        Network().T_DAY_QUEST(End);
}
