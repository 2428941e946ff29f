#pragma once

#include "engine/base/Log.h"
#include "engine/base/Maths.h"
#include "engine/base/Text.h"

namespace engine {
class SceneObject;
template <class T> class Ref;
} // namespace engine

/// What the client tells its developers. Players never see a line of it: it is written only while the
/// developer console is visible, which the start option "developer.console" makes it with the value 1.
class Debug {
public:
    static bool& developerConsoleVisible();
    static bool isDebugBuild();

    using Context = engine::Ref<engine::SceneObject>; // whom the line is about

    static void Log(std::string_view message) { Write(message); }
    static void Log(std::string_view message, const Context&) { Write(message); }
    static void LogWarning(std::string_view message) { Write(message); }
    static void LogWarning(std::string_view message, const Context&) { Write(message); }
    static void LogError(std::string_view message) { Write(message); }
    static void LogError(std::string_view message, const Context&) { Write(message); }
    static void LogException(const std::exception& failure) { Write(failure.what()); }
    static void LogException(const std::exception& failure, const Context&) { Write(failure.what()); }

    template <class... Values> static void LogFormat(std::string_view pattern, const Values&... values) {
        if (developerConsoleVisible())
            Write(engine::Format(pattern, values...));
    }
    template <class... Values> static void LogWarningFormat(std::string_view pattern, const Values&... values) {
        LogFormat(pattern, values...);
    }
    template <class... Values> static void LogErrorFormat(std::string_view pattern, const Values&... values) {
        LogFormat(pattern, values...);
    }

    // Nothing comes of these; they mark places for a developer who wants to know more.

    static void Assert(bool) {}
    static void Break() {}
    static void DebugBreak() {}
    static void ClearDeveloperConsole() {}
    static void DrawLine(const engine::Vec3&, const engine::Vec3&, const engine::Color& = {}, float = 0, bool = true) {}
    static void DrawRay(const engine::Vec3&, const engine::Vec3&, const engine::Color& = {}, float = 0, bool = true) {}

private:
    static void Write(std::string_view line);
};
