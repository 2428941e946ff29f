#pragma once

#include "engine/base/Failure.h"

#include <concepts>
#include <cstddef>
#include <cstdint>

namespace engine {

/// Outlives the thing it speaks of, for as long as anyone refers to that thing.
struct Life {
    enum State : uint8_t { Alive, Ended, Freed };
    int32_t watchers = 0;
    State state = Alive;
};

/// A thing that Ref can watch. Counts are plain integers: everything lives on the main thread.
class Tracked {
public:
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;

    /// False once the thing has been destroyed, though its memory may last until the frame ends.
    bool Alive() const { return !ended; }

    /// How many references there are to it.
    int References() const { return life ? life->watchers - 1 : 0; }

protected:
    Tracked() = default;
    ~Tracked() { Leave(Life::Freed); }

    /// From now on references test false; code that runs on the thing may still finish.
    void EndLife() {
        ended = true;
        if (life)
            life->state = Life::Ended;
    }

    /// Using a reference throws from now on, though the memory is still there.
    void FreeLife() {
        ended = true;
        if (life)
            life->state = Life::Freed;
    }

private:
    template <class T> friend class Ref;

    void Leave(Life::State state) {
        if (!life)
            return;
        life->state = state;
        if (--life->watchers == 0)
            delete life;
        life = nullptr;
    }

    Life* Watch() {
        if (!life)
            life = new Life{1, ended ? Life::Ended : Life::Alive};
        return life;
    }

    Life* life = nullptr;
    bool ended = false;
};

[[noreturn]] void ThrowMissing();
/// Not inline: classes have dozens of references, and let go of them all in each of their destructors.
void Release(Life* life);

/// A borrowed, checked reference: tests false after its object's end, and throws Failure when a
/// missing one is used. Copying it needs no complete type, so headers can forward-declare T.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* thing) : thing(thing), life(thing ? thing->Watch() : nullptr) { Hold(); }
    Ref(T& thing) : Ref(&thing) {}
    Ref(const Ref& other) : thing(other.thing), life(other.life) { Hold(); }
    Ref(Ref&& other) noexcept : thing(other.thing), life(other.life) { other.Forget(); }
    template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>) Ref(const Ref<U>& other)
        : thing(other.thing), life(other.life) {
        Hold();
    }
    ~Ref() { Drop(); }

    Ref& operator=(const Ref& other) {
        Ref copy(other);
        return *this = static_cast<Ref&&>(copy);
    }
    Ref& operator=(Ref&& other) noexcept {
        if (this != &other) {
            Drop();
            thing = other.thing;
            life = other.life;
            other.Forget();
        }
        return *this;
    }

    explicit operator bool() const { return life && life->state == Life::Alive; }

    /// Whether it had a thing, and that has ended.
    bool Ended() const { return life && life->state != Life::Alive; }
    T* operator->() const { return Checked(); }
    T& operator*() const { return *Checked(); }

    /// The plain pointer, null when missing. For the span of one call, never to be kept.
    T* Get() const { return *this ? thing : nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class U> friend class Ref;

    void Hold() {
        if (life)
            ++life->watchers;
    }
    void Drop() {
        if (life)
            Release(life);
    }
    void Forget() {
        thing = nullptr;
        life = nullptr;
    }
    T* Checked() const {
        if (!life || life->state == Life::Freed) [[unlikely]]
            ThrowMissing();
        return thing;
    }

    T* thing = nullptr;
    Life* life = nullptr;
};

} // namespace engine
