/*
 * Runs the program from its arguments to its end. ReadArguments sets the start options while it
 * reads, so Prepare already finds them when it chooses the data folder, the first scene and the
 * way to play. After that either a script or the window drives the frames until one of them ends.
 * The exit code is 2 for arguments that make no sense, 1 when the preparation fails and 0
 * otherwise.
 */
#include "app/Client.h"

#include "app/Control.h"
#include "app/FramePace.h"
#include "app/Options.h"
#include "core/Debug.h"

#include "engine/base/Clock.h"
#include "engine/base/Failure.h"
#include "engine/base/Journal.h"
#include "engine/content/Resources.h"
#include "engine/device/Device.h"
#include "engine/device/StartOptions.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Input.h"

#include <cstdio>
#include <iostream>

namespace app {

using namespace engine;

namespace {

constexpr int Width = 1280, Height = 720;

constexpr const char* Usage = R"(usage: client [--control] [--set KEY=VALUE]... [--data FOLDER] [--help]

  --control        play by script: a command a line on standard input, an answer a line on standard output
  --set KEY=VALUE  set a start option; --help lists them
  --data FOLDER    keep stored files there

In the window the mouse does what a finger does: push the stick to walk, drag the view to look around.
W, A, S and D, or the keys in their places, walk, too, and the wheel zooms.
)";

struct Start {
    bool byScript = false, asksForHelp = false;
    std::string dataFolder;
};

/// Throws Failure when an argument means nothing.
Start ReadArguments(int argc, char** argv) {
    Start start;
    for (int i = 1; i < argc; ++i) {
        const std::string argument = argv[i];
        if (argument == "--control") {
            start.byScript = true;
            continue;
        }
        if (argument == "--help") {
            start.asksForHelp = true;
            continue;
        }
        // The step to the value is made only for the two options that have one. With --data as the
        // last word, i reaches argc and this throws before argv is read there.
        if ((argument != "--set" && argument != "--data") || ++i == argc)
            throw Failure(argument + " means nothing here, or lacks its value");
        argument == "--data" ? void(start.dataFolder = argv[i]) : SetOption(argv[i]);
    }
    return start;
}

Ref<Template> FindScene(const std::string& name) {
    return Resources().Load<Template>("scenes/" + name);
}

/// One step of the start. Its failure says what helps against it.
void Try(const char* help, const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& failure) {
        // Turns each standard exception into a Failure, the only kind that RunClient catches
        // around Prepare.
        throw Failure(std::string(failure.what()) + "\n" + help);
    }
}

void Prepare(const Start& start) {
    Try("Stored files need a folder that is yours: make it so with chown, or choose another with --data FOLDER.", [&] {
        // The folder has to be set before it is checked, or the check would look at another one.
        if (!start.dataFolder.empty())
            SetDataFolder(start.dataFolder);
        CheckDataFolder();
    });
    Try("The folder \"resources\" belongs beside the program, and in it the scene that --set scene=NAME names.", [] {
        const std::string first = StartOption("scene", "M00_LOGO");
        if (!FindScene(first))
            throw Failure("there is no scene " + first);
        // The source is set before LoadScene asks for a scene by its name. The search above only
        // serves to give a clear message when there is none.
        SetSceneSource(FindScene);
        LoadScene(first);
    });
    if (start.byScript || Debug::developerConsoleVisible())
        LogJournal(); // all others see in the game what it tells
    if (start.byScript) {
        SetScreenSize(StartOption("device.display").empty() ? Vec2{Width, Height} : DisplaySize());
        TieRealTimeToFrames(true);
        // The false leaves a value that the environment already holds, so each of these three can
        // still be chosen from outside.
        setenv("SDL_AUDIODRIVER", "dummy", false);    // a script plays unheard
        setenv("SDL_NO_SIGNAL_HANDLERS", "1", false); // nobody would take the wish to quit that they make of a signal
        setenv("LP_NUM_THREADS", "0", false); // drawing without a card crashes now and then where it has threads
        return;
    }
    Try("Without a display, play by script: client --control", [] {
        Renderer::Open("Vardelm", Width, Height, true);
        // A renderer can open without being visible; in a window nobody could play then, so this
        // counts as a failure.
        if (!Renderer::Present()->Visible())
            throw Failure("there is no display");
    });
}

void PrintHelp() {
    std::printf("%s\nStart options:\n%s\nCommands with --control:\n%s", Usage, DescribeOptions().c_str(),
                DescribeCommands().c_str());
}

void PlayInWindow() {
    FramePace pace;
    while (!QuitAsked())
        RunFrame(pace.Next());
}

} // namespace

int RunClient(int argc, char** argv) {
    Start start;
    try {
        start = ReadArguments(argc, argv);
    } catch (const Failure& failure) {
        std::fprintf(stderr, "client: %s\n\n%s", failure.what(), Usage);
        return 2;
    }
    // Comes before Prepare, so that help needs neither a data folder nor a scene. A wrong argument
    // after --help is still refused above.
    if (start.asksForHelp)
        return PrintHelp(), 0;
    try {
        Prepare(start);
    } catch (const Failure& failure) {
        std::fprintf(stderr, "client: %s\n", failure.what());
        return 1;
    }
    RunFrame(0); // brings the first scene
    start.byScript ? PlayByScript(std::cin, std::cout) : PlayInWindow();
    CloseStage();
    // A script gets here with no renderer open, since only shot opens one and closes it itself, so
    // Close has to bear that.
    Renderer::Close();
    return 0;
}

} // namespace app
