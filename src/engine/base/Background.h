#pragma once

#include <chrono>
#include <functional>
#include <future>
#include <memory>
#include <thread>

namespace engine {

/// What code on another thread will give. It may use only values of its own: whoever loses interest just lets go of
/// it. In a routine:
///
///     const auto address = InBackground([name] { return IPAddress::Resolve(name); });
///     co_await Until(address);
///     Use(address->Take());
template <class T> class Background {
public:
    explicit Background(std::future<T> outcome) : outcome(std::move(outcome)) {}
    bool Done() const { return Wait(0); }
    /// Holds up the caller, at most for so many seconds; whether it is done then.
    bool Wait(double seconds) const {
        return outcome.wait_for(std::chrono::duration<double>(seconds)) == std::future_status::ready;
    }
    /// What the code gave, once; waits for it, and throws what it threw.
    T Take() { return outcome.get(); }

private:
    std::future<T> outcome;
};

/// Runs on a thread of its own what may have to wait for others, such as a question to a name server.
template <class Code> auto InBackground(Code code) {
    using T = decltype(code());
    std::packaged_task<T()> task(std::move(code));
    auto begun = std::make_shared<Background<T>>(task.get_future());
    std::thread(std::move(task)).detach();
    return begun;
}

void QueueWork(std::function<void()> work);
/// Work that is too much for a frame: one after the other, on one thread for all.
template <class Code> auto OnWorker(Code code) {
    using T = decltype(code());
    auto task = std::make_shared<std::packaged_task<T()>>(std::move(code));
    auto begun = std::make_shared<Background<T>>(task->get_future());
    QueueWork([task] { (*task)(); });
    return begun;
}

} // namespace engine
