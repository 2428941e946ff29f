#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

class Component;
struct RoutineRun;

/// Timed work written as one function: a member function of the component that owns it, which waits
/// with co_await. Nothing runs until Component::Run starts it or another routine awaits it.
///
///     Routine UIDeadPopup::CountDown(int seconds) {
///         for (; seconds > 0; --seconds) {
///             left->SetText(Format("{0}", seconds));
///             co_await Seconds(1);
///         }
///     }
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle)
            handle.destroy();
    }

    explicit operator bool() const { return bool(handle); }

    /// Awaiting a routine runs it inside the caller's; its failure reaches the caller, and so does the end of
    /// the component whose member it is.
    struct Nested;
    Nested operator co_await() &&;

private:
    friend class Routines;
    explicit Routine(Handle handle) : handle(handle) {}
    Handle handle;
};

/// A started routine, to be stopped or asked about. An empty one, or one that has ended, is harmless.
class RunningRoutine {
public:
    RunningRoutine() = default;
    /// Ends it for good. One that stops itself still finishes the step that it is in.
    void Stop();
    bool Running() const;
    explicit operator bool() const { return Running(); }

private:
    friend class Routines;
    explicit RunningRoutine(std::weak_ptr<RoutineRun> run) : run(std::move(run)) {}
    std::weak_ptr<RoutineRun> run;
};

/// What a routine waits for. No wait ends in the frame that began it, except EndOfFrame.
struct Wait {
    enum Kind { Frame, FrameEnd, GameSeconds, RealSeconds, Condition };
    Kind kind = Frame;
    double seconds = 0;
    std::function<bool()> condition;

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle routine);
    void await_resume() const {}
};
inline Wait NextFrame() {
    return {};
}
inline Wait EndOfFrame() {
    return {Wait::FrameEnd, 0, {}};
}
inline Wait Seconds(double seconds) {
    return {Wait::GameSeconds, seconds, {}};
}
inline Wait RealSeconds(double seconds) {
    return {Wait::RealSeconds, seconds, {}};
}
inline Wait Until(std::function<bool()> condition) {
    return {Wait::Condition, 0, std::move(condition)};
}
/// A transfer, a background load, another started routine: anything that says when it is done.
template <class Work>
requires requires(const Work& work) {
    { work->Done() } -> std::convertible_to<bool>;
}
Wait Until(Work work) {
    return Until(std::function<bool()>([work = std::move(work)] { return work->Done(); }));
}
inline Wait Until(RunningRoutine routine) {
    return Until(std::function<bool()>([routine] { return !routine.Running(); }));
}

/// Arguments must outlive the first wait: values only. A reference or a view would dangle, and so would the
/// captures of a lambda that is itself a routine.
template <class T>
concept KeptByRoutine = !std::is_reference_v<T> &&
                        (!std::is_pointer_v<T> || std::same_as<T, const char*>)&&!std::ranges::enable_borrowed_range<T>;

struct Routine::promise_type {
    template <class First, class... Arguments> explicit promise_type(First& first, const Arguments&...) {
        if constexpr (std::derived_from<std::remove_reference_t<First>, Component>)
            BelongTo(first);
    }
    promise_type() = default;

    void BelongTo(Component& component);

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Finish {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle routine) noexcept;
        void await_resume() noexcept {}
    };
    Finish final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }

    RoutineRun* run = nullptr;
    Component* member = nullptr; // whose member function it is
    Nested* awaited = nullptr;   // by another routine
    std::exception_ptr failure;
};

struct Routine::Nested {
    Routine inner;
    Handle caller;
    bool await_ready() const { return !inner.handle; }
    Handle await_suspend(Handle caller);
    void await_resume() const;
};

inline Routine::Nested Routine::operator co_await() && {
    return {std::move(*this), {}};
}

} // namespace engine

/// Member functions of components, and free functions of values. Everything else is refused here.
template <class First, class... Arguments> struct std::coroutine_traits<engine::Routine, First, Arguments...> {
    static_assert(std::derived_from<std::remove_cvref_t<First>, engine::Component> || engine::KeptByRoutine<First>,
                  "a routine is a member function of a component, never a lambda");
    static_assert((engine::KeptByRoutine<Arguments> && ...), "a routine takes its arguments by value");
    using promise_type = engine::Routine::promise_type;
};
