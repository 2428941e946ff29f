#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "records/CopyOf.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"
#include "testworld/Accounts.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <gtest/gtest.h>

/// The world's own program plays no character. As long as this stands, rules that ask for the current one find a blank
/// there, whomever the test plays.
class AsInTheWorldsProgram {
public:
    ~AsInTheWorldsProgram() { UtilitySetting::CURR_AVATAR_INDEX = played; }

private:
    const int32_t played =
        std::exchange(UtilitySetting::CURR_AVATAR_INDEX, Global().mG_AVATAR_INFO.Length() - 1); // nobody's slot
};

/// A player in the sample world's zone who asks and hears without a line between them. Time passes only as told.
class InSampleWorld {
protected:
    /// One of the sample account's characters, from 0; in its home town if no zone is named.
    void Come(int character, int32_t number = 0) {
        zone.character = CopyOf(testworld::Accounts::SampleCharacters()[character]);
        const AsInTheWorldsProgram world;
        testworld::ArriveIn(zone.character, number != 0 ? number : zone.character.mTribe[0]);
        Enter(zone);
    }

    template <class... Fields> void Ask(int32_t id, const Fields&... fields) {
        const testworld::RequestKind& kind = *testworld::FindRequestKind(testworld::Role::Zone, id);
        std::string bytes;
        wire::WireWriter write(bytes);
        write(id), (write(fields), ...);
        ASSERT_EQ(int(bytes.size()), kind.size) << kind.name;
        const AsInTheWorldsProgram world;
        EXPECT_TRUE(Answer(zone, {kind, bytes})) << kind.name;
    }
    /// The player's clock shows another time, whether he plays meanwhile or not.
    static void SetClockOn(double days) {
        engine::SetUtc(engine::UtcNow() + engine::TimeSpan::Days(days));
        engine::SetLocal(engine::LocalNow() + engine::TimeSpan::Days(days));
    }
    void Steer(const std::string& line) {
        const AsInTheWorldsProgram world;
        EXPECT_EQ(testworld::Steer(zone, line), "ok") << line;
    }

    /// The payloads of the messages with this id among all that came since the last call.
    std::vector<std::string> Hear(int32_t id) {
        std::vector<std::string> heard;
        const std::string news = std::exchange(zone.news, {});
        for (size_t at = 0; at < news.size(); at += Number(news, at)) {
            EXPECT_GE(Number(news, at), 8);
            if (Number(news, at + 4) == id)
                heard.push_back(news.substr(at + 8, Number(news, at) - 8));
        }
        return heard;
    }
    template <class T = int32_t> static T Number(const std::string& payload, size_t at) {
        T number;
        std::memcpy(&number, payload.data() + at, sizeof number);
        return number;
    }

    testworld::Zone zone;
};

class ZoneGuest : public testing::Test, protected InSampleWorld {
protected:
    ZoneGuest() {
        OpenSampleBundles();
        Data().LoadCsvData();
    }
};
