#pragma once

#include "core/PCallback.h"

#include <unordered_map>
#include <vector>

/// The listeners of every event of one bus, each event's in the order in which they were added. An event
/// without listeners has no list.
class BroadCastMessengerInternal {
public:
    /// One that is there already changes nothing.
    void Add(int32_t event, const Listener& listener);
    void Remove(int32_t event, const Listener& listener);
    void RemoveOf(const engine::Tracked* owner);
    bool Has(int32_t event) const;

    /// Calls everyone who listened when it began and still does, before it returns. Listeners of another
    /// form are passed over. A listener's failure ends the broadcast and reaches the caller. All hear the
    /// arguments as they are now, so that a listener may change or end what they were taken from.
    template <class... Arguments> void Broadcast(int32_t event, Arguments... arguments) const {
        Round round(*this, event, typeid(void(Arguments...)), sizeof...(Arguments));
        while (const Listener* listener = round.Next())
            listener->Call(arguments...);
    }

private:
    struct Entry {
        Listener listener;
        uint64_t number; // rises with every one that is added
    };

    /// Who hears one broadcast. Listeners may come and go meanwhile.
    class Round {
    public:
        Round(const BroadCastMessengerInternal& bus, int32_t event, const std::type_info& form, size_t arguments);
        const Listener* Next();

    private:
        const BroadCastMessengerInternal& bus;
        int32_t event;
        const std::type_info& form;
        std::vector<Entry> present;
        size_t next = 0;
    };

    using Lists = std::unordered_map<int32_t, std::vector<Entry>>;

    bool Holds(int32_t event, uint64_t number) const;
    /// Gives the next event.
    template <class Which> Lists::iterator Drop(Lists::iterator event, Which which);

    Lists EventDic;
    uint64_t added = 0;
};
