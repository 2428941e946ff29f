/*
 * Keeps delayed and repeating calls in one queue and runs those that are due when Pass is called.
 * Cancelling only empties an entry's owner; Pass drops such entries after its loop, so entries
 * keep their places while operations add or cancel calls. Owners are raw pointers, so their calls
 * must be cancelled before they are destroyed.
 */
#include "engine/scene/Calls.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"

#include <deque>

namespace engine {
namespace {

struct Call {
    Component* owner = nullptr; // none once it is over
    Calls::Operation operation = nullptr;
    double due = 0;
    float interval = -1;
};

std::deque<Call>& List() { // its elements stay where they are while it grows
    static std::deque<Call> calls;
    return calls;
}

void Run(Call& call, double now) {
    // Catches up on missed turns: with due 1.0, interval 0.25 and now 1.6 it runs for 1.0, 1.25
    // and 1.5 and leaves due at 1.75.
    while (call.owner && call.due <= now) {
        Component& owner = *call.owner;
        const auto operation = call.operation;
        // Settled before the call, so that the operation may cancel itself or ask for another
        // call. An interval of 0 moves due just past now, which gives one run per pass.
        if (call.interval < 0)
            call.owner = nullptr;
        else
            call.due = call.interval > 0 ? call.due + call.interval : std::nextafter(now, now + 1);
        Guard(owner.Class().name, [&] { (owner.*operation)(); });
    }
}

} // namespace

void Calls::Add(Component& owner, Operation operation, float first, float interval) {
    List().push_back({&owner, operation, GameTime() + std::max(first, 0.f), interval});
}

void Calls::Cancel(const Component& owner, Operation operation) {
    for (Call& call : List())
        if (call.owner == &owner && call.operation == operation)
            call.owner = nullptr;
}

void Calls::CancelAll(const Component& owner) {
    for (Call& call : List())
        if (call.owner == &owner)
            call.owner = nullptr;
}

bool Calls::Pending(const Component& owner, Operation operation) {
    return std::any_of(List().begin(), List().end(),
                       [&](const Call& call) { return call.owner == &owner && call.operation == operation; });
}

void Calls::Pass() {
    const double now = GameTime();
    for (size_t i = 0, count = List().size(); i < count; ++i) // those added meanwhile wait for the next pass
        Run(List()[i], now);
    std::erase_if(List(), [](const Call& call) { return !call.owner; });
}

void Calls::Clear() {
    List().clear();
}

} // namespace engine
