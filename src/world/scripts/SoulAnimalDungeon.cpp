/*
 * Answers by the clock whether the soul animals' dungeon has something to announce, lets the
 * player in or warns of its end, and tells whether the player stands in the boss's area. Times are
 * turned into minutes of the day and compared with fixed tables and spans; -1 stands for no
 * result. The second opening, by night, depends on the remaining time of the monster stone's
 * reward and, for entry, on the player's tribe.
 */
#include "world/scripts/SoulAnimalDungeon.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/TribeZones.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"

#include <algorithm>

using namespace engine;

namespace {

/// A minute of the day.
constexpr int32_t At(int32_t hour, int32_t minute) {
    return hour * 60 + minute;
}
int32_t MinuteOf(DateTime time) {
    return At(time.Hour(), time.Minute());
}

struct Notice {
    int32_t minute;
    int32_t code;
    bool byNight; // it opens for the tribe that holds the monster stone, while its reward runs
};
constexpr Notice Notices[] = {
    {At(11, 55), 5, false}, {At(11, 57), 5, false}, {At(11, 59), 5, false}, {At(12, 0), 3, false},
    {At(22, 25), 8, true},  {At(22, 27), 8, true},  {At(22, 29), 8, true},  {At(22, 30), 6, true},
};
// Five, three and one minutes before EntryAt's two spans end, at 20:00 and 0:30.
constexpr int32_t Warnings[] = {At(19, 55), At(19, 57), At(19, 59), At(0, 25), At(0, 27), At(0, 29)};

bool OpensByNight() {
    return UtilitySetting::GetMonsterStoneBuffRemainTime() >= 0;
}

bool HoldsMonsterStone() {
    return AVATAR_EXTENSIONS::GetTribe_Look() == Global().mG_WORLD_INFO.mMonsterStone;
}

int32_t NoticeAt(int32_t minute) {
    // A notice holds for its whole minute and needs no tribe: at 22:25, which is 1345, the code is
    // 8 if the reward runs, otherwise -1.
    for (const Notice& notice : Notices)
        if (notice.minute == minute && (!notice.byNight || OpensByNight()))
            return notice.code;
    return -1;
}

int32_t EntryAt(int32_t minute) {
    if (minute >= At(12, 0) && minute < At(20, 0))
        return 1;
    // The span crosses midnight, so either half is enough: 23:00 is 1380, past 1350, and 0:10 is
    // 10, under 30.
    const bool night = minute >= At(22, 30) || minute < At(0, 30);
    return night && OpensByNight() && HoldsMonsterStone() ? 2 : -1;
}

} // namespace

int32_t UtilitySetting::CheckSoulAnimalDungeonEnterCondition(int32_t type) {
    if (!Contents().GET_CONTENTS_ACTIVE_DATA(303))
        return -1;
    const int32_t minute = MinuteOf(InGameTimeManager::Instance().GetNowServerDateTime());
    // Type 0 asks for a notice, every other type for entry: 1 by day, 2 by night.
    return type == 0 ? NoticeAt(minute) : EntryAt(minute);
}

int32_t UtilitySetting::CheckSoulAnimalDungeonKickOutCondition() {
    return std::ranges::count(Warnings, MinuteOf(LocalNow())) > 0 ? 10 : -1;
}

void UtilitySetting::CheckAnimalSoulZones() {
    const int32_t zone = Global().mZONE_NUMBER;
    if (SpecialZone::IsSoulAnimalForest(zone))
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ANIMAL_SOUL_BOSS_IS_HERE);
}

bool UtilitySetting::Check_InSoulAnimalBossArea() {
    // The square of 90, to match DistanceSquared.
    constexpr float reachSquared = 8100;
    const Ref<UIInGame> screen = UIInGame::Instance();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (Global().mZONE_NUMBER != SpecialZone::ForestHeart || !own || !screen || !screen->UIRaidBossStatus)
        return false;
    const Ref<SceneObject> score = screen->UIRaidBossStatus->_raidDmgScoreObj;
    return score && score->Active() && GET_CURRENT_AVATAR().mExperiencePenalty < 1 &&
           DistanceSquared(own->GetCoord1(), Vec3(0)) <= reachSquared;
}
