/*
 * Passes log lines on only while one shared flag is set.
 */
#include "core/Debug.h"

#include "engine/device/StartOptions.h"

bool& Debug::developerConsoleVisible() {
    // The start option is read at the first call alone.
    static bool visible = engine::StartOption("developer.console", 0) == 1;
    return visible;
}

bool Debug::isDebugBuild() {
#ifdef NDEBUG
    return false;
#else
    return true;
#endif
}

void Debug::Write(std::string_view line) {
    if (developerConsoleVisible())
        engine::Log(line);
}
