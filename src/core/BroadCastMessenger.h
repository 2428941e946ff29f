#pragma once

#include "core/BCMsgID.h"
#include "core/BroadCastMessengerInternal.h"

/// Lets a part of the client say that something has happened without knowing who cares. Whoever listens
/// does so while it is shown:
///
///     void UIMailBox::Shown() {
///         BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MAILINFO_OK, this, &UIMailBox::ShowMails);
///         BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_AMOUNT_GOLD, this, &UIMailBox::ShowGold);
///     }
///     void UIMailBox::Hidden() { BroadCastMessenger::RemoveListeners(this); }
///
/// The compiler sees to it that operations and broadcasts have the form that BCMsgID gives the event. A
/// plain number, from a template for example, is an event too: it reaches listeners with exactly the types
/// of the arguments given.
class BroadCastMessenger {
public:
    template <class Event, class Owner, class Base, class... Parameters>
    static void AddListener(Event event, Owner* owner, void (Base::*operation)(Parameters...)) {
        AddListener(event, PCallback(owner, operation));
    }
    template <class... Forms, class... Arguments>
    static void AddListener(EventId<Forms...> event, const PCallback<Arguments...>& listener) {
        static_assert((std::same_as<Forms, void(Arguments...)> || ...), "BCMsgID gives this event other arguments");
        bus.Add(event, listener);
    }
    static void AddListener(int32_t event, const Listener& listener) { bus.Add(event, listener); }

    /// Takes away the one that an equal call has added.
    template <class Owner, class Base, class... Parameters>
    static void RemoveListener(int32_t event, Owner* owner, void (Base::*operation)(Parameters...)) {
        bus.Remove(event, PCallback(owner, operation));
    }
    static void RemoveListener(int32_t event, const Listener& listener) { bus.Remove(event, listener); }
    /// Takes away all that the owner has added, whatever the event.
    static void RemoveListeners(const engine::Tracked* owner) { bus.RemoveOf(owner); }

    /// Every listener has heard it when this returns.
    template <class... Forms, class... Values> static void Broadcast(EventId<Forms...> event, const Values&... values) {
        static_assert((TakesAs<sizeof...(Values)>(Form<Forms>()) || ...), "BCMsgID gives this event other arguments");
        (BroadcastAs(Form<Forms>(), event, values...), ...);
    }
    template <class... Arguments> static void Broadcast(int32_t event, Arguments... arguments) {
        bus.Broadcast(event, std::move(arguments)...);
    }

    /// Whether anybody listens, in whatever form.
    static bool HaveKey(int32_t event) { return bus.Has(event); }

private:
    template <class Type> using Form = std::type_identity<Type>;

    template <size_t count, class... Arguments> static constexpr bool TakesAs(Form<void(Arguments...)>) {
        return sizeof...(Arguments) == count;
    }
    template <class... Arguments, class... Values>
    static void BroadcastAs(Form<void(Arguments...)> form, int32_t event, const Values&... values) {
        if constexpr (TakesAs<sizeof...(Values)>(form))
            bus.Broadcast<Arguments...>(event, values...);
    }

    static BroadCastMessengerInternal bus;
};
