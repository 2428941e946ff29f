/*
 * Checks the questions that menus and controls ask about the own character: whether it lives or
 * rests, whether something new is to be marked, where it may summon and on which layers it may
 * move. The answers are drawn from the global avatar record, the play scene's players and mailbox,
 * the settings and the clock, so each test sets those up first.
 */
#include "actors/player/OwnCharacter.h"

#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/MAILBOX_FACTOR.h"
#include "rules/TribeZones.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class OwnCharacterTest : public testing::Test {
protected:
    S01_GLOBAL_OBJECT& global = Global();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
};

TEST_F(OwnCharacterTest, OnlyTheOwnCharacterInThePlaySceneLivesAndRests) {
    // Without a play scene both answers are no, so a caller need not check for one first.
    EXPECT_FALSE(UtilitySetting::IsCharacterAlive());
    EXPECT_FALSE(UtilitySetting::isCheckAnimationIdle());
    InGameManager& play = Create("play").Add<InGameManager>();
    PlayerActor& own = Create("own").Add<PlayerActor>();
    play.Players = {own};
    // The second entry decides about life: with 0 the character is dead, whatever the 100 before
    // it says, and 1 is enough to be alive.
    own.AvatarInfo.mLifeInfo = {100, 0};
    own.AvatarInfo.mG_ACTION_INFO.mIndex = 104;
    EXPECT_FALSE(UtilitySetting::IsCharacterAlive());
    EXPECT_TRUE(UtilitySetting::isCheckAnimationIdle());
    own.AvatarInfo.mLifeInfo[1] = 1;
    own.AvatarInfo.mG_ACTION_INFO.mIndex = 102;
    EXPECT_TRUE(UtilitySetting::IsCharacterAlive());
    EXPECT_FALSE(UtilitySetting::isCheckAnimationIdle());
}

TEST_F(OwnCharacterTest, TheMenuMarksUnseenShopsAndMail) {
    TieRealTimeToFrames(true);
    // The clock stands at 1000 so that the ends of the mails below can be worked out. Sent at 900
    // with a limit of 101, a mail lasts until 1001 and counts; with 100 it ends at 1000 and no
    // longer does.
    SetUtc(DateTime::FromUnix(1000));
    EXPECT_TRUE(UtilitySetting::IS_ON_MENU_NEWMARK()) << "the shop has not been seen yet";
    // The shop's mark has to be out of the way first, or it would hide whether the mail sets one.
    Settings().Set(UtilitySetting::UPDATE_FIRST_CONNENT_NEWMARK, 1109);
    EXPECT_FALSE(UtilitySetting::IS_ON_MENU_NEWMARK());

    global.mG_AVATAR_INFO[0].mAvatarName = "Me";
    InGameManager& play = Create("play").Add<InGameManager>();
    EXPECT_FALSE(UtilitySetting::HasMyMail()) << "there is no mailbox yet";
    const struct {
        const char *sender, *receiver;
        int32_t sent, limit;
        bool counts;
    } cases[] = {
        {"She", "Me", 900, 101, true}, {"She", "Me", 900, 100, false}, {"She", "Other", 900, 500, false},
        {"", "Me", 900, 500, false},   {"She", "", 900, 500, false},
    };
    for (const auto& [sender, receiver, sent, limit, counts] : cases) {
        // The mail is put last, behind two blank entries, so the search must get past those.
        play.MailBox = Array<MAILBOX_FACTOR>(3);
        play.MailBox[2].mSender = sender;
        play.MailBox[2].mReceiver = receiver;
        play.MailBox[2].mSendTime = sent;
        play.MailBox[2].mLimitTime = limit;
        EXPECT_EQ(UtilitySetting::IS_ON_MENU_NEWMARK(), counts) << sender << " to " << receiver << ", " << limit;
    }
}

TEST_F(OwnCharacterTest, HomeTownsAreForTheirTribe) {
    PlayerActor& actor = Create("own").Add<PlayerActor>();
    Create("play").Add<InGameManager>().Players = {actor};
    // A vagabond counts as tribe 4, whatever his first tribe is. In zone 100 the layers are
    // 0x3F0E00 less one bit for the tribe: 0x040000 for tribe 1, up to 0x200000 for tribe 4.
    const struct {
        int32_t tribe, vagabond, zone;
        float x, z;
        bool summons;
        int32_t layers;
    } cases[] = {
        {1, 0, 1, 19, -19, true, 0x30E00},  {1, 0, 1, 20, 0, false, 0x30E00},   {2, 0, 2, 0, 110, true, 0x30E00},
        {2, 0, 2, 0, 0, false, 0x30E00},    {2, 1, 2, 0, 110, false, 0x30E00},  {2, 1, 100, 0, 0, true, 0x1F0E00},
        {1, 0, 100, 0, 0, false, 0x3B0E00}, {2, 0, 100, 0, 0, false, 0x370E00}, {3, 0, 100, 0, 0, false, 0x2F0E00},
        {4, 0, 100, 0, 0, true, 0x1F0E00},  {0, 0, 100, 0, 0, false, 0},
    };
    for (const auto& [tribe, vagabond, zone, x, z, summons, layers] : cases) {
        own.mTribe[0] = tribe, own.mTribe[1] = vagabond;
        global.mZONE_NUMBER = zone;
        // Tribe and zone come from the global records, but the place is taken from the actor.
        actor.AvatarInfo.mG_ACTION_INFO.mCoord_1 = {x, 0, z};
        EXPECT_EQ(UtilitySetting::SummonMonsterAvailable(0), summons) << tribe << " in " << zone;
        EXPECT_EQ(UtilitySetting::GetMoveOrJumpLayer(), layers) << tribe << " in " << zone;
    }
}

} // namespace
