#pragma once

#include <vector>

namespace engine {

/// A list without order whose members know their place in it, so that leaving costs nothing.
template <class T, int T::*place> class Roster {
public:
    void Add(T& member) {
        if (member.*place >= 0)
            return;
        member.*place = int(members.size());
        members.push_back(&member);
    }
    void Remove(T& member) {
        int hole = member.*place;
        if (hole < 0)
            return;
        members[hole] = members.back();
        members[hole]->*place = hole;
        members.pop_back();
        member.*place = -1;
    }
    void Clear() {
        for (T* member : members)
            member->*place = -1;
        members.clear();
    }
    bool Empty() const { return members.empty(); }
    const std::vector<T*>& Members() const { return members; }

private:
    std::vector<T*> members;
};

} // namespace engine
