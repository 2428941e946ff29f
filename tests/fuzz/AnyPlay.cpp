/*
 * Plays the game against a sample world, with the input as its script. Chance hands out the bytes;
 * Evening sets up the world, the servers and the scene, and each GoOn takes a byte to choose a
 * deed and lets the deed draw more. Time goes by in Pass, which moves the client and the world in
 * step and carries requests and news between them. The evening ends when the bytes are used up or
 * the scene is neither the game nor its loading.
 */
#include "tests/fuzz/AnyPlay.h"

#include "boot/AssetBundleManager.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Input.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/Bundles.h"
#include "testworld/Accounts.h"
#include "testworld/ContentServer.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <filesystem>
#include <fstream>
#include <unistd.h>

using namespace engine;

namespace {

class Chance {
public:
    explicit Chance(std::string_view bytes) : bytes(bytes) {}

    bool Over() const { return bytes.empty(); }
    /// 0 once it is over.
    int Byte() {
        const int byte = Over() ? 0 : uint8_t(bytes[0]);
        bytes.remove_prefix(Over() ? 0 : 1);
        return byte;
    }
    // The list must not be empty, as its size divides. The reference points into the list, so a
    // temporary one serves only until the end of the statement.
    template <class List> const auto& Of(const List& list) { return list[size_t(Byte()) % std::size(list)]; }
    /// Mostly a small one, as most fields of messages are; now and then one at the end of what there is.
    int32_t Number() {
        // Bytes from 224 up pick a rare number: 224 gives -1, 233 the bits of 1.0f, and 236 is
        // past the twelve and gives -1 again.
        constexpr int32_t Small = 224, one = 0x3F800000, hundred = 0x42C80000, noNumber = 0x7FC00000; // as floats
        static constexpr int32_t rare[] = {-1,  INT32_MAX, INT32_MIN, 1001, 11103,   506,
                                           300, 1000,      100000,    one,  hundred, noNumber};
        const int byte = Byte();
        return byte < Small ? byte : rare[size_t(byte - Small) % std::size(rare)];
    }

private:
    std::string_view bytes;
};

/// Of a content server that says that nothing is newer; without one, a message box would lie over the whole evening.
std::string ContentFolder() {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("play-" + std::to_string(getpid()));
    const std::filesystem::path file = folder / AssetBundleManager::BUNDLE_CTRL_FILE_NAME / "app_cfg.txt";
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << "[bundle_Info]\nver=0\n";
    return folder;
}

/// A character in the sample world, on a machine without time of its own: only frames let it pass.
class Evening {
public:
    explicit Evening(Chance& chance) : chance(chance) {
        // One process may play many inputs, so what the last one left on the stage and in the
        // input goes first.
        CloseStage();
        ForgetInput();
        TieRealTimeToFrames(true);
        Socket::AtOnce = Socket::Patience;
        SetStartOption("content.url", content.Url());
        SetScreenSize({1280, 720});
        SetSceneSource([](const std::string& name) { return Resources().Load<Template>("scenes/" + name); });
        OpenSampleBundles();
        VDLocalization::RESetup();
        Data().LoadCommonCsvData();
        Data().LoadCsvData();

        const auto characters = testworld::Accounts::SampleCharacters();
        // One byte decides two things: 4 takes the second character with prompt answers, 5 the
        // third with late ones.
        const int first = chance.Byte();
        world.character = CopyOf(characters[first % 3]);
        answersLate = first % 2 == 1;
        world.port = server.Port();
        testworld::ArriveIn(world.character, world.character.mTribe[0]);
        Global().SetNextZone(testworld::ZoneOf(world.character), "127.0.0.1", server.Port());
        LoadScene("M07_GAME_PLAY");
        Pass(1);
    }
    ~Evening() {
        // The stage closes while the servers and the world still exist, since members go after
        // this body.
        CloseStage();
        SetSceneSource({});
        TieRealTimeToFrames(false);
        Socket::AtOnce = 0.02;
    }

    /// False once the player has been thrown out.
    bool GoOn() {
        // Messages hold three of the eight entries, so that they come up more often than any other
        // deed; byte 11 leads to entry 3, Tap.
        static constexpr void (Evening::*deeds[])() = {
            &Evening::HearAnything, &Evening::HearAnything, &Evening::HearAnything, &Evening::Tap,
            &Evening::Drag,         &Evening::PressKey,     &Evening::Steer,        &Evening::Rest};
        (this->*chance.Of(deeds))();
        Pass(2);
        return SceneName() == "M07_GAME_PLAY" || SceneName() == "M06_LOADING";
    }

private:
    // A frame goes in a set order: the client moves, the world moves by the same fifteenth of a
    // second, the client's requests go to the world, and the world's news goes to the client,
    // whose next frame is the first to run with it.
    void Pass(int frames) {
        constexpr int32_t enters = 6;
        for (; frames > 0; --frames) {
            RunFrame(1 / 15.f);
            testworld::Pass(world, 1 / 15.);
            // The answer holds a copy of its request, since a late one runs when this list is
            // gone. Entering is done at once, whatever the lateness.
            for (const testworld::Request& request : server.TakeRequests())
                if (request.kind.id == enters)
                    Enter(world);
                else
                    world.In(Lateness(), [request](testworld::Zone& zone) { Answer(zone, request); });
            Hear(std::exchange(world.news, {}));
        }
    }
    /// Singly, between none and one and a half seconds: a later question may have its answer first.
    double Lateness() { return answersLate ? (requests = requests * 7 + 3) % 23 / 15. : 0; }
    static void Hear(const std::string& messages) {
        Network().Receive({reinterpret_cast<const uint8_t*>(messages.data()), messages.size()});
    }

    /// One message, as long as any may be.
    void HearAnything() {
        constexpr size_t longest = S02_NETWORK_OBJECT::LongestMessage / 4 - 2; // numbers behind its head
        const int32_t id = chance.Byte();
        // At least one number, as the loop below divides by their count, and at most 48.
        std::vector<int32_t> filling(size_t(1 + chance.Byte() % 48));
        for (int32_t& number : filling)
            number = chance.Number();
        std::string payload;
        for (size_t i = 0; i < longest; ++i)
            payload.append(reinterpret_cast<const char*>(&filling[i % filling.size()]), 4);
        Hear(testworld::Message(id, wire::Put(payload, int(payload.size()))));
    }
    Vec2 Place() {
        const float x = float(chance.Byte()), y = float(chance.Byte());
        // The largest byte gives 1275 and 714, just inside the 1280 x 720 screen.
        return {x * 5, y * 2.8f};
    }
    void Tap() {
        const Vec2 place = Place();
        PutTouch(1, place, Touch::Began);
        Pass(1);
        PutTouch(1, place, Touch::Lifted);
    }
    void Drag() {
        PutTouch(2, Place(), Touch::Began);
        Pass(1);
        PutTouch(2, Place(), Touch::Moved);
        Pass(chance.Byte() % 8);
        PutTouch(2, Place(), Touch::Lifted);
    }
    void PressKey() {
        static constexpr const char* keys[] = {"back", "w", "a", "s", "d", "space", "enter"};
        const char* key = chance.Of(keys);
        PutKey(key, true);
        Pass(1);
        PutKey(key, false);
    }
    void Rest() { Pass(chance.Byte() % 32); }

    /// Any of the world's commands, with words that its usage asks for.
    void Steer() {
        static const std::vector<std::string> usages = Split(testworld::Steer(world, "help"), ';');
        const std::string& usage = chance.Of(usages); // with what it does behind a colon
        std::string line;
        // The first word is the command and stays as it is; a usage of the form "x a|b NAME: text"
        // may become "x b raid".
        for (const std::string& word : Split(Trim(usage.substr(0, usage.find(':'))), ' '))
            line += line.empty() ? word : " " + Fitting(word);
        testworld::Steer(world, line);
    }
    // A word with bars is a choice among its parts, NAME a name from the list, and any other a
    // number between -99999 and 99999.
    std::string Fitting(const std::string& word) {
        static constexpr const char* names[] = {"Sohee",         "battle",      "raid",    "high-raid",
                                                "sixth-raid",    "siege",       "premium", "boards",
                                                "monster-stone", "tribe-stone", "improve"};
        if (word.find('|') != word.npos)
            return chance.Of(Split(word, '|'));
        return word == "NAME" ? chance.Of(names) : std::to_string(chance.Number() % 100000);
    }

    Chance& chance;
    bool answersLate = false;
    // State behind the lateness, which runs 3, 1, 10 fifteenths of a second: of the first two
    // questions, asked in one frame, the second is answered first.
    uint32_t requests = 0;
    testworld::Zone world;
    testworld::GameServer server{testworld::Role::Zone};
    testworld::ContentServer content{ContentFolder()};
};

} // namespace

void AnyPlay(std::string_view bytes) {
    Chance chance(bytes);
    Evening evening(chance);
    // A deed takes at least one byte, so the loop ends; the first byte already went into the
    // evening's start.
    while (!chance.Over() && evening.GoOn())
        ;
}
