/*
 * Keeps each event's listeners in a list sorted by rising number and hands them to a broadcast one
 * at a time. A broadcast walks a copy taken at its start and asks the current list before each
 * call, so listeners may add or remove others, or themselves, meanwhile.
 */
#include "core/BroadCastMessengerInternal.h"

#include "core/BCMsgID.h"
#include "core/Debug.h"
#include "engine/base/TypeName.h"

void BroadCastMessengerInternal::Add(int32_t event, const Listener& listener) {
    if (!listener)
        return;
    std::vector<Entry>& list = EventDic[event];
    // Clearing out dead listeners first means that the form check below compares with a living
    // one.
    std::erase_if(list, [](const Entry& entry) { return !entry.listener.Alive(); });
    if (std::ranges::find(list, listener, &Entry::listener) != list.end())
        return;
    // A different form is only logged; the listener is still added.
    if (!list.empty() && list[0].listener.Form() != listener.Form())
        Debug::LogErrorFormat("Attempting to add listener with inconsistent signature for event type {0}. Current "
                              "listeners have type {1} and listener being added has type {2}",
                              event, engine::TypeName(list[0].listener.Form()), engine::TypeName(listener.Form()));
    // Appending with a rising number keeps the list sorted, which the binary search in Holds
    // relies on.
    list.push_back({listener, ++added});
}

void BroadCastMessengerInternal::Remove(int32_t event, const Listener& listener) {
    if (auto found = EventDic.find(event); found != EventDic.end())
        Drop(found, [&](const Entry& entry) { return entry.listener == listener; });
}

void BroadCastMessengerInternal::RemoveOf(const engine::Tracked* owner) {
    for (auto event = EventDic.begin(); event != EventDic.end();)
        event = Drop(event, [&](const Entry& entry) { return entry.listener.Owner() == owner; });
}

template <class Which> auto BroadCastMessengerInternal::Drop(Lists::iterator event, Which which) -> Lists::iterator {
    std::erase_if(event->second, which);
    // An emptied list goes at once. Either branch gives the following event, so RemoveOf can go on
    // without an increment of its own.
    return event->second.empty() ? EventDic.erase(event) : std::next(event);
}

bool BroadCastMessengerInternal::Has(int32_t event) const {
    auto found = EventDic.find(event);
    // Dead listeners can linger in the list until the next Add, so a list alone proves nothing.
    return found != EventDic.end() && std::ranges::any_of(found->second, &Listener::Alive, &Entry::listener);
}

bool BroadCastMessengerInternal::Holds(int32_t event, uint64_t number) const {
    auto found = EventDic.find(event);
    return found != EventDic.end() && std::ranges::binary_search(found->second, number, {}, &Entry::number);
}

BroadCastMessengerInternal::Round::Round(const BroadCastMessengerInternal& bus, int32_t event,
                                         const std::type_info& form, size_t arguments)
    : bus(bus), event(event), form(form) {
    if (auto found = bus.EventDic.find(event); found != bus.EventDic.end())
        present = found->second;
    else if (arguments > 1 ||
             (arguments == 1 && event != BCMsgID::SEND_USED_ITEM_INDEX && event != BCMsgID::UI_INVENTORY_UPDATE))
        Debug::LogFormat("Broadcasting message {0} but no listener found.", event);
}

const Listener* BroadCastMessengerInternal::Round::Next() {
    while (next < present.size()) {
        const Entry& entry = present[next++];
        // If A (1) removes B (2) and adds it again as 3, the copy still says 2, which the list no
        // longer holds, so B is not called in this round.
        if (!entry.listener.Alive() || !bus.Holds(event, entry.number))
            continue;
        if (entry.listener.Form() == form)
            return &entry.listener;
        Debug::LogErrorFormat("Broadcasting message {0} but listeners have a different signature than the broadcaster.",
                              event);
    }
    return nullptr;
}
