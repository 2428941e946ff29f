/*
 * Feeds levels and a payment to the attribution manager and reads from the engine's journal what
 * it told. TakeJournal empties the journal, so each Told sees only what came since the last.
 */
#include "ui/economy/store/AppsFlyerManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Journal.h"
#include "engine/device/StartOptions.h"
#include "records/G_AVATAR_INFO.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

std::vector<std::string> Told() {
    std::vector<std::string> told;
    for (const engine::JournalLine& line : engine::TakeJournal())
        if (line.kind == "attribution")
            told.push_back(line.text);
    return told;
}

TEST(AppsFlyerManagerTest, TellsMilestonesOnce) {
    engine::SetStartOption("analytics.state", "there");
    AppsFlyerManager& attribution = AppsFlyerManager::Instance();
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
    character.mAvatarName = "Aria";
    // Only the last milestone told is remembered, with the character's name: the second 20 is
    // silent, but the 20 after 30 is told again, and 19, 40 and 150 are not told.
    for (const int32_t level : {19, 20, 19, 20, 30, 20, 40, 150}) {
        character.mLevel = level;
        attribution.TrackLevelAchieved(level);
    }
    character.mAvatarName = "Somebody else";
    character.mLevel = 20;
    attribution.TrackLevelAchieved(20);
    const std::string twenty = R"(af_level_achieved {"af_level":"20"})";
    EXPECT_THAT(Told(), ElementsAre(twenty, R"(af_level_achieved {"af_level":"30"})", twenty, twenty));

    attribution.TrackFirstPay();
    attribution.TrackFirstPay();
    EXPECT_THAT(Told(), ElementsAre(R"(af_firstpay {"af_level":"20"})"));
}

} // namespace
