/*
 * Runs queued work on one detached thread, in the order it was added. Callers append under the
 * mutex; the thread moves one item out and runs it after releasing the lock, so work may itself
 * queue more.
 */
#include "engine/base/Background.h"

#include <condition_variable>
#include <deque>
#include <mutex>

namespace engine {
namespace {

class Worker {
public:
    Worker() {
        std::thread([this] { Work(); }).detach();
    }

    void Add(std::function<void()> work) {
        const std::lock_guard lock(guard);
        waiting.push_back(std::move(work));
        added.notify_one();
    }

private:
    void Work() {
        // An exception leaving the work would end the program; OnWorker's packaged_task keeps it
        // for Take().
        for (;;)
            Next()();
    }
    std::function<void()> Next() {
        std::unique_lock lock(guard);
        added.wait(lock, [this] { return !waiting.empty(); });
        std::function<void()> next = std::move(waiting.front());
        waiting.pop_front();
        return next;
    }

    std::mutex guard;
    std::condition_variable added;
    std::deque<std::function<void()>> waiting;
};

} // namespace

void QueueWork(std::function<void()> work) {
    static Worker& worker = *new Worker; // its thread runs until the program ends
    worker.Add(std::move(work));
}

} // namespace engine
