/*
 * Plays the way from the logo to the town against a server in a second process, and reports the
 * processor time of this thread for each stretch, the longest frames, the memory held and the
 * slowest window. The server's first line of output supplies the start options through which the
 * client is set up, so it is started before anything else. Control commands then press the
 * buttons, frames are run in the town, and finally each menu page is opened once.
 */
#include "app/Control.h"
#include "benchmarks/Memory.h"
#include "benchmarks/OwnTime.h"
#include "benchmarks/PackedBundles.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIGuideWindow.h"
#include "ui/menu/hub/UIMainMenu.h"

#include <benchmark/benchmark.h>

#include <csignal>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace engine;

namespace {

namespace fs = std::filesystem;

constexpr float FrameSeconds = 1 / 30.f;

/// The other side, in a program of its own: it must not share this one's tables.
class WorldBeside {
public:
    explicit WorldBeside(const fs::path& folder) {
        int said[2];
        // After fork both processes go on from here: the new one sees 0 in program, this one the
        // number of the new process.
        if (pipe(said) != 0 || (program = fork()) < 0)
            throw Failure("no program can be started");
        if (program == 0) {
            // Ends the server with its parent even when the destructor does not get to run.
            prctl(PR_SET_PDEATHSIG, SIGTERM);
            dup2(said[1], STDOUT_FILENO);
            const fs::path content = SampleBundles().parent_path();
            // The server's program is expected in the same folder as this one.
            const fs::path world = fs::read_symlink("/proc/self/exe").parent_path() / "world";
            execl(world.c_str(), "world", content.c_str(), folder.c_str(), "0", nullptr);
            // Reached only if the server could not be started. It leaves at once, without running
            // the exit handlers copied from the parent.
            _exit(1);
        }
        // As long as this process held the writing end open, reading would not come to an end if
        // the server quit without a word.
        close(said[1]);
        std::string options;
        // Waits for the server's first line and takes it letter by letter, stopping at the line's
        // end or when the pipe closes.
        for (char letter; read(said[0], &letter, 1) == 1 && letter != '\n';)
            options += letter;
        close(said[0]);
        // Words without an equals sign are passed over. Only the first sign divides, so "a=b=c"
        // sets a to "b=c".
        for (const std::string& word : Split(options, ' '))
            if (const size_t equals = word.find('='); equals != word.npos)
                SetStartOption(word.substr(0, equals), word.substr(equals + 1));
    }
    ~WorldBeside() {
        kill(program, SIGTERM);
        // Waits until the server is really gone, so that no dead process is left behind.
        waitpid(program, nullptr, 0);
    }
    WorldBeside(const WorldBeside&) = delete;

private:
    pid_t program = 0;
};

/// Commands as for `client --control`; the time that they take.
double Play(benchmark::State& state, std::initializer_list<const char*> commands) {
    // Counts the processor time of this thread, so time spent asleep adds nothing. A command that
    // fails marks the benchmark as failed, but the commands after it are still given.
    return Milliseconds([&] {
        for (const char* command : commands)
            if (const std::string answer = app::Answer(command); !answer.starts_with("{\"ok\":true"))
                state.SkipWithError((std::string(command) + ": " + answer).c_str());
    });
}

// Asks before each frame whether to end, so a condition of ++frames > 20 lets exactly 20 frames
// run. The limit of 2000 keeps it from running forever when the condition does not come true. The
// pause lies outside the measured time.
double LongestFrame(const std::function<bool()>& ends) {
    double longest = 0;
    for (int frame = 0; !ends() && frame < 2000; ++frame) {
        longest = std::max(longest, Milliseconds([] { RunFrame(FrameSeconds); }));
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // the servers need some time, too
    }
    return longest;
}

double FrameOfSlowestWindow(UIMainMenu& menu, std::string& names) {
    double slowest = 0;
    for (int page = 0; page < int(UIMainMenu::Page::_MAX); ++page) {
        // The first frame is timed together with the opening of the page; twenty more follow, as a
        // window may still have work to do after it has opened.
        double longest = Milliseconds([&] {
            menu.SetMenuPage(page, 0, 0, 0, 0);
            RunFrame(FrameSeconds);
        });
        int frames = 0;
        longest = std::max(longest, LongestFrame([&] { return ++frames > 20; }));
        const Ref<UIObj> screen = menu.Screen(UIMainMenu::Page(page));
        // A page without a screen is named by its number.
        if (longest > 8)
            names += Format(" {0} {1:F1}", screen ? screen->Object().Name() : std::to_string(page), longest);
        slowest = std::max(slowest, longest);
        menu.SetMenuClose();
        RunFrame(FrameSeconds);
    }
    return slowest;
}

/// From the logo to the town, by the buttons that players press, with all pictures; then every window for the first
/// time. Names those that take longer than 8 ms. Run it alone.
void FromTheStartToTheTown(benchmark::State& state) {
    // The process number keeps the device data of runs at the same time apart, and the folder is
    // removed at the end.
    const fs::path folder = fs::temp_directory_path() / ("road-" + std::to_string(getpid()));
    TieRealTimeToFrames(true);
    for (auto _ : state) {
        // Declared first and therefore destroyed last: the server is still there while the stage
        // and the renderer are closed.
        const WorldBeside world(fs::temp_directory_path() / "served for measurements"); // packed once
        TouchMemory();
        const OwnMemory memory;
        SetStartOption("signin.social", "false");
        SetDataFolder(folder / "device");
        Settings().Set(UIGuideWindow::SeenSave, 1); // the guide is only for newcomers
        SetSceneSource([](const std::string& name) { return Resources().Load<Template>("scenes/" + name); });
        Renderer::Open("bench", 1280, 720, false);
        LoadScene("M00_LOGO");

        state.counters["title_ms"] =
            Play(state, {"until 20 visible **/GameUseAgreePanel", "tap **/GameUseAgreePanel/**/all",
                         "until 20 visible **/BundleDownloadPopup", "tap **/BundleDownloadPopup/**/start",
                         "until 60 scene M02_LOGIN", "until 5 visible **/form/id"});
        state.counters["characters_ms"] =
            Play(state, {"type **/form/id sample", "type **/form/password secret", "tap **/form/login",
                         "until 5 visible **/servers", "tap \"**/server 0\"", "until 2 visible **/connect",
                         "tap **/connect/enter", "until 5 visible **/CHARSELECTPanel"});
        state.counters["loading_ms"] =
            Play(state, {"tap **/actions/connect", "until 10 scene M06_LOADING", "until 30 scene M07_GAME_PLAY"});
        state.counters["first_frame_ms"] = LongestFrame([] { return bool(UIInGame::Instance()); });
        int frames = 0;
        state.counters["later_frame_ms"] = LongestFrame([&] { return ++frames > 300; });
        // Read before the menu pages are opened, so it holds the town without them.
        state.counters["MB"] = memory.Megabytes();
        std::string names;
        if (UIInGame::Instance())
            state.counters["window_ms"] = FrameOfSlowestWindow(*UIInGame::Instance()->Mainmenu, names);
        state.SetLabel(names);
        CloseStage();
        Renderer::Close();
    }
    ClearStartOptions();
    TieRealTimeToFrames(false);
    fs::remove_all(folder);
}
BENCHMARK(FromTheStartToTheTown)->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
