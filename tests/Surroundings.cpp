#include "core/Debug.h"
#include "core/OptionData.h"
#include "core/ReturnToTitle.h"
#include "core/S00_APP_DEF.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Journal.h"
#include "engine/base/Log.h"
#include "engine/device/Answers.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "rules/CurrentCharacter.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace {

/// Every test finds the program as it is at its start, in a folder of its own for temporary files and for
/// stored ones: the order of tests does not matter, runs side by side do not meet, and nobody's settings
/// are touched.
class Surroundings : public testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest&) override {
        setenv("SDL_AUDIODRIVER", "dummy", true);
        setenv("LP_NUM_THREADS", "0", false); // drawing without a card crashes now and then where it has threads
    }

    void OnTestStart(const testing::TestInfo&) override {
        std::string pattern = std::filesystem::temp_directory_path() / "tests-XXXXXX";
        ASSERT_TRUE(mkdtemp(pattern.data()));
        folder = pattern;
        setenv("TEST_TMPDIR", folder.c_str(), true); // what testing::TempDir() gives
        engine::SetDataFolder(folder / "data");
        OptionData::Instance().OptionSetting = {};
        VDStringTable::Init();
    }

    // Here the fixture is gone, too.
    void OnTestEnd(const testing::TestInfo&) override {
        engine::SetLogListener({});
        ForgetThePlayer();
        engine::CloseStage();
        engine::SetSceneSource({});
        engine::ForgetInput();
        engine::ForgetAnswers();
        engine::SetScreenSize({1280, 720});
        engine::TakeJournal();
        engine::ClearStartOptions();
        engine::SetTimeScale(1);
        engine::TieRealTimeToFrames(true);
        engine::TieRealTimeToFrames(false); // the wall clocks are the device's own again
        ForgetTheDevice();
        Debug::developerConsoleVisible() = false;
        std::filesystem::remove_all(folder);
    }

    static void ForgetTheDevice() {
        S00_APP_DEF::mLocateDomain = S00_APP_DEF::mIPAddress = UtilitySetting::id = UtilitySetting::pw = "";
        UtilitySetting::CURR_AVATAR_INDEX = 0;
        UtilitySetting::TitleReason = 0;
        UtilitySetting::IsNetWorkSocketNull = false;
    }

    std::filesystem::path folder;
};

[[maybe_unused]] const bool listens = (testing::UnitTest::GetInstance()->listeners().Append(new Surroundings), true);

} // namespace
