#include "app/Client.h"

#include "app/Control.h"
#include "app/FramePace.h"

#include "engine/base/Clock.h"
#include "engine/base/Failure.h"
#include "engine/content/Resources.h"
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

constexpr const char* Usage = R"(usage: client [--control] [--set KEY=VALUE]... [--data FOLDER]

  --control        play by script: a command a line on standard input, an answer a line on standard output
  --set KEY=VALUE  set a start option: scene=NAME, language=CODE, content.url=ADDRESS ...
  --data FOLDER    keep stored files there
)";

/// Whether the program is played by script. Throws Failure when an argument means nothing.
bool ReadArguments(int argc, char** argv) {
    bool control = false;
    for (int i = 1; i < argc; ++i) {
        const std::string argument = argv[i];
        if (argument == "--control") {
            control = true;
            continue;
        }
        if ((argument != "--set" && argument != "--data") || ++i == argc)
            throw Failure(argument + " means nothing here, or lacks its value");
        const std::string value = argv[i];
        const size_t equals = value.find('=');
        if (argument == "--data")
            SetDataFolder(value);
        else if (equals == value.npos)
            throw Failure("--set wants KEY=VALUE, not " + value);
        else
            SetStartOption(value.substr(0, equals), value.substr(equals + 1));
    }
    return control;
}

/// What must stand before the first scene. A failure says what helps against it.
void Prepare(const char* help, const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& failure) {
        throw Failure(std::string(failure.what()) + "\n" + help);
    }
}

std::string FirstScene() {
    return StartOption("scene", "Showcase");
}

Ref<Template> FindScene(const std::string& name) {
    return Resources().Load<Template>("scenes/" + name);
}

void PlayInWindow() {
    FramePace pace;
    while (!QuitAsked())
        RunFrame(pace.Next());
}

} // namespace

int RunClient(int argc, char** argv) {
    bool control = false;
    try {
        control = ReadArguments(argc, argv);
    } catch (const Failure& failure) {
        std::fprintf(stderr, "client: %s\n\n%s", failure.what(), Usage);
        return 2;
    }
    try {
        Prepare("Stored files need a folder that can be written: choose one with --data FOLDER.", [] { DataFolder(); });
        Prepare(
            "The folder \"resources\" belongs beside the program, with the scene in it that --set scene=NAME names.",
            [] {
                if (!FindScene(FirstScene()))
                    throw Failure("There is no scene " + FirstScene() + ".");
            });
        if (control) {
            SetScreenSize({Width, Height});
            setenv("SDL_AUDIODRIVER", "dummy", false); // a script plays unheard
        } else
            Prepare("Without a display, play by script: client --control.",
                    [] { Renderer::Open("Client", Width, Height, true); });
    } catch (const Failure& failure) {
        std::fprintf(stderr, "client: %s\n", failure.what());
        return 1;
    }
    TieRealTimeToFrames(control);
    SetSceneSource(FindScene);
    LoadScene(FirstScene());
    RunFrame(0);
    control ? PlayByScript(std::cin, std::cout) : PlayInWindow();
    CloseStage();
    Renderer::Close();
    return 0;
}

} // namespace app
