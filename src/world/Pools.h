#pragma once

#include "engine/Engine.h"
#include "records/ObjectId.h"

/// The place of a server's object among the actors of its kind; -1 when it is not there.
template <class Actor> int32_t PlaceOf(const Array<Ref<Actor>>& actors, int32_t objectIndex, int32_t uniqueNumber) {
    const auto isAt = [&](int32_t place) {
        const Ref<Actor>& actor = actors[place];
        return actor && actor->mValidState && actor->ObjectIndex == objectIndex && actor->UniqueNumber == uniqueNumber;
    };
    // Effects ask in every frame for an owner that hardly ever changes its place.
    static std::array<int32_t, 1024> lastPlaces{};
    int32_t& last = lastPlaces[uint32_t(objectIndex) % lastPlaces.size()];
    if (last < actors.Length() && isAt(last))
        return last;
    for (int32_t i = 0; i < actors.Length(); ++i)
        if (isAt(i))
            return last = i;
    return -1;
}

/// Missing when it is not there.
template <class Actor> Ref<Actor> Find(const Array<Ref<Actor>>& actors, int32_t objectIndex, int32_t uniqueNumber) {
    const int32_t place = PlaceOf(actors, objectIndex, uniqueNumber);
    return place == -1 ? Ref<Actor>() : actors[place];
}
template <class Actor> Ref<Actor> Find(const Array<Ref<Actor>>& actors, ObjectId id) {
    return Find(actors, id.index, id.unique);
}
