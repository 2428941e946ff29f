#include "engine/base/Log.h"

#include <cstdio>
#include <exception>
#include <set>

namespace engine {
namespace {

std::function<void(std::string_view)>& Listener() {
    static std::function<void(std::string_view)> listener;
    return listener;
}

} // namespace

void Log(std::string_view line) {
    std::fprintf(stderr, "%.*s\n", int(line.size()), line.data());
    if (Listener())
        Listener()(line);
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
    Log(line);
}

void LogNotBuilt(const char* operation) {
    static std::set<std::string_view> reported;
    if (reported.insert(operation).second)
        Log(std::string("not built yet: ") + operation);
}

} // namespace engine
