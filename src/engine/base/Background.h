#pragma once

#include <chrono>
#include <future>
#include <memory>
#include <thread>

namespace engine {

/// Code that would hold up the frames, such as a question to a name server, on a thread of its own. It may use only
/// values of its own: whoever loses interest just lets go of it. In a routine:
///
///     const auto address = InBackground([name] { return IPAddress::Resolve(name); });
///     co_await Until(address);
///     Use(address->Take());
template <class T> class Background {
public:
    template <class Code> explicit Background(Code code) {
        std::packaged_task<T()> task(std::move(code));
        outcome = task.get_future();
        std::thread(std::move(task)).detach();
    }
    bool Done() const { return Wait(0); }
    /// Holds up the caller, at most for so many seconds; whether it is done then.
    bool Wait(double seconds) const {
        return outcome.wait_for(std::chrono::duration<double>(seconds)) == std::future_status::ready;
    }
    /// What the code gave, once; throws what it threw.
    T Take() { return outcome.get(); }

private:
    std::future<T> outcome;
};

template <class Code> auto InBackground(Code code) {
    return std::make_shared<Background<decltype(code())>>(std::move(code));
}

} // namespace engine
