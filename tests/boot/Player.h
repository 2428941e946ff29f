#pragma once

#include "app/Control.h"
#include "engine/base/Clock.h"
#include "engine/content/Resources.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "records/LOCATE_INFO.h"
#include "tests/Bundles.h"
#include "testworld/Pack.h"
#include "testworld/World.h"

#include <gtest/gtest.h>

#include <fstream>
#include <thread>

/// Files keep their times, so that packing takes up only what has changed since.
inline void CopyFolder(const std::filesystem::path& from, const std::filesystem::path& to) {
    namespace fs = std::filesystem;
    fs::create_directories(to);
    for (const fs::directory_entry& entry : fs::directory_iterator(from)) {
        const fs::path copy = to / entry.path().filename();
        if (entry.is_directory()) {
            CopyFolder(entry, copy);
            continue;
        }
        fs::copy_file(entry, copy);
        fs::last_write_time(copy, entry.last_write_time());
    }
}

/// The sample content as it is served, packed once for all tests.
class PackedSample {
public:
    static const std::filesystem::path& Folder() {
        static const PackedSample sample;
        return sample.folder;
    }

private:
    PackedSample() {
        std::string pattern = std::filesystem::temp_directory_path() / "served-XXXXXX";
        folder = mkdtemp(pattern.data());
        testworld::Pack(SampleBundles().parent_path(), folder);
    }
    ~PackedSample() { std::filesystem::remove_all(folder); }

    std::filesystem::path folder;
};

/// Plays the program from its first scene on, on a device of his own, beside a whole test world with a copy of the
/// sample content.
class Player : public testing::Test {
protected:
    Player() {
        CopyFolder(PackedSample::Folder(), folder / "served");
        world.emplace(folder / "served");
        for (const std::string& option : world->StartOptions())
            engine::SetStartOption(option.substr(0, option.find('=')), option.substr(option.find('=') + 1));
        engine::SetScreenSize({1280, 720});
        engine::SetSceneSource(
            [](const std::string& name) { return engine::Resources().Load<engine::Template>("scenes/" + name); });
        engine::TieRealTimeToFrames(true); // so that long waits are short
    }

    /// Changes a file of the content that is served; without a text there is none.
    void Offer(const std::string& file, const std::optional<std::string>& text) {
        namespace fs = std::filesystem;
        const fs::path content = folder / "content";
        if (!fs::exists(content))
            CopyFolder(SampleBundles().parent_path(), content);
        fs::remove(content / file);
        if (text)
            std::ofstream(content / file, std::ios::binary) << *text;
        testworld::Pack(content, folder / "served");
    }

    /// Ends the program, if it runs, and starts it.
    static void Start() {
        engine::CloseStage();
        engine::LoadScene("M00_LOGO");
        Wait(5.2f); // the logo
    }
    /// Agrees to all that is asked, until it comes true.
    static bool GoOnUntil(const std::function<bool()>& comesTrue, float frame = 0.03f) {
        const auto agreeing = [&] {
            for (const char* button : {"**/GameUseAgreePanel/**/all", "**/BundleDownloadPopup/**/start"})
                if (Sees(button))
                    Tap(button);
            return comesTrue();
        };
        return Until(agreeing, frame);
    }
    static void StartToTitle() {
        Start();
        ASSERT_TRUE(GoOnUntil([] { return Sees("UI/LOGINPanel"); }));
    }
    static void SignInAsGuest() {
        Tap("**/3 guest");
        if (Sees("UI/UIPopUpCommon"))
            Tap("**/UIPopUpCommon/**/OKBtn");
        ASSERT_TRUE(Until([] { return SeesServers() || Sees("**/COMMONPanel/front/message"); }));
    }
    /// Where every way to sign in leads, once the servers are known.
    static bool SeesServers() { return Sees("UI/TITLEPanel"); }

    static bool Sees(const std::string& path) {
        const engine::Ref<engine::SceneObject> object = engine::FindPath(path);
        return object && object->Visible();
    }
    static std::string Reads(const std::string& path) {
        const engine::Ref<engine::SceneObject> object = engine::FindPath(path);
        return object && object->Visible() ? object->Get<engine::Label>()->Text() : "nothing";
    }
    static void Tap(const std::string& path) {
        const std::string answer = app::Answer("tap \"" + path + "\"");
        EXPECT_TRUE(answer.starts_with("{\"ok\":true")) << answer;
    }
    static void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.03f)
            engine::RunFrame(0.03f);
    }
    /// Whether it comes true in half a minute. With longer frames more of the player's time passes in them.
    static bool Until(const std::function<bool()>& comesTrue, float frame = 0.03f) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
        while (!comesTrue()) {
            if (std::chrono::steady_clock::now() > end)
                return false;
            engine::RunFrame(frame);
            std::this_thread::sleep_for(std::chrono::microseconds(500)); // the servers need some, too
        }
        return true;
    }

    const std::filesystem::path folder = testing::TempDir();
    std::optional<testworld::World> world;
};
