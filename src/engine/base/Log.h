#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

/// A diagnostic line on standard error, and in the record that tests and scripts read. Control characters, which
/// names from outside may hold, are replaced.
void Log(std::string_view line);

/// Called with every line from now on, until replaced; none by default.
void SetLogListener(std::function<void(std::string_view)> listener);

/// Runs a piece of code whose failure must not reach the caller: it is logged with its place.
/// Returns whether it went through.
template <class Code> bool Guard(std::string_view place, Code&& code);

/// Logs the exception being handled at the moment; for use inside a catch block only. One that comes again and
/// again, with every frame as a rule, is counted and logged once a second.
void LogFailure(std::string_view place);
/// Forgets what was counted.
void ForgetFailures();

template <class Code> bool Guard(std::string_view place, Code&& code) {
    try {
        code();
        return true;
    } catch (...) {
        LogFailure(place);
        return false;
    }
}

} // namespace engine
