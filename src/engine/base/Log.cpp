/*
 * Writes diagnostic lines to standard error and to one listener, with control characters replaced
 * first. LogFailure makes such a line from the exception being handled and keeps a count for each
 * distinct text, so that quick repeats do not flood the log. The listener and the counts are
 * shared by the whole program and not locked.
 */
#include "engine/base/Log.h"

#include <chrono>
#include <cstdio>
#include <exception>
#include <map>

namespace engine {
namespace {

std::function<void(std::string_view)>& Listener() {
    static std::function<void(std::string_view)> listener;
    return listener;
}

using Clock = std::chrono::steady_clock;

struct Repeated {
    Clock::time_point said;
    int since = 0;
};
std::map<std::string, Repeated, std::less<>>& Failures() {
    static std::map<std::string, Repeated, std::less<>> failures;
    return failures;
}

/// Also those that UTF-8 writes in two bytes: terminals obey them too.
bool IsControl(std::string_view text, size_t at) {
    const auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0; };
    // The last case is U+0080 to U+009F, which UTF-8 writes as 0xC2 and then 0x80 to 0x9F.
    return byte(at) < 0x20 || byte(at) == 0x7F || (byte(at) == 0xC2 && byte(at + 1) >= 0x80 && byte(at + 1) < 0xA0);
}

std::string WithoutControls(std::string_view line) {
    std::string plain;
    for (size_t i = 0; i < line.size(); ++i)
        if (!IsControl(line, i))
            plain += line[i];
        else {
            plain += line[i] == '\n' || line[i] == '\t' ? ' ' : '?';
            // The two-byte kind is one character, so its second byte is skipped and gives no '?'
            // of its own.
            i += uint8_t(line[i]) == 0xC2;
        }
    return plain;
}

} // namespace

void Log(std::string_view line) {
    const std::string plain = WithoutControls(line);
    std::fprintf(stderr, "%s\n", plain.c_str());
    if (Listener())
        Listener()(plain);
}

void SetLogListener(std::function<void(std::string_view)> listener) {
    Listener() = std::move(listener);
}

void LogFailure(std::string_view place) {
    std::string line(place);
    try {
        throw;
    } catch (const std::exception& failure) {
        line += std::string(": ") + failure.what();
    } catch (...) {
        line += ": an unknown failure";
    }
    constexpr size_t mostKept = 1000;
    // Texts with changing details would otherwise pile up; counts not yet logged are lost with the
    // rest.
    if (Failures().size() > mostKept)
        ForgetFailures();
    const auto [found, isNew] = Failures().try_emplace(line);
    Repeated& repeated = found->second;
    const Clock::time_point now = Clock::now();
    // Failing at 0, 0.4, 0.8 and 1.2 seconds, it logs the first, counts two, and logs the fourth
    // with "(2 more times since)".
    if (!isNew && now - repeated.said < std::chrono::seconds(1)) {
        ++repeated.since;
        return;
    }
    if (repeated.since > 0)
        line += " (" + std::to_string(repeated.since) + " more times since)";
    repeated = {now};
    Log(line);
}

void ForgetFailures() {
    Failures().clear();
}

} // namespace engine
