/*
 * Checks the two things that hold a guild's mark back from being changed, a recent change and a
 * running raid of the own tribe, with the clock set by hand so that the seconds are exact.
 */
#include "ui/social/guild/GuildIcon.h"

#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Notices.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

TEST(GuildIconTest, GuildsKeepTheirMarkForAWhileAndThroughWars) {
    constexpr int32_t now = 1'700'000'000;
    TieRealTimeToFrames(true);
    SetUtc(DateTime::FromUnix(now));
    ShowNotices();
    S01_GLOBAL_OBJECT& global = Global();
    G_GUILD_INFO& guild = global.mG_GUILD_INFO;
    global.mG_AVATAR_INFO[0].mTribe[0] = 2;
    const bool before = S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK;
    S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK = false;
    guild.mMarkChangeTime = now - 59;
    // False is the refusal, although the name reads the other way: 59 seconds after a change it is
    // false, at 60 it is true.
    EXPECT_FALSE(UtilitySetting::IsNotChangeGuildIcon());
    guild.mMarkChangeTime = now - 60;
    EXPECT_TRUE(UtilitySetting::IsNotChangeGuildIcon());
    Array<int32_t>& raids = global.mG_WORLD_INFO.mDungeonRaidState;
    raids(0, 4, 3) = raids(2, 0, 0) = 1;
    EXPECT_TRUE(UtilitySetting::IsNotChangeGuildIcon()) << "those are other tribes' raids";
    // The first index is the tribe less one, so tribe 2 is held back by index 1.
    raids(1, 4, 3) = 1;
    EXPECT_FALSE(UtilitySetting::IsNotChangeGuildIcon());
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(12495)));
    // The flag is static and outlives the test, so it has to be put back.
    S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK = before;
}

} // namespace
