#pragma once

#include "records/G_ACTION_INFO.h"
#include "records/ITEM_FACTOR.h"

/// An item that lies in the zone.
struct G_OBJECT_FOR_ITEM : WireRecord<G_OBJECT_FOR_ITEM> {
    ITEM_FACTOR mITEM_FACTOR;
    int32_t mOwnerType = 0; // who may take it: 0 anyone, 1 the character of that name, 2 the party of that name
    std::string mOwnerName;
    G_ACTION_INFO mG_ACTION_INFO; // nobody may take it while its action number is 1

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mITEM_FACTOR...);
        visit(self.mOwnerType...);
        visit(self.mOwnerName..., Text(21));
        visit(self.mG_ACTION_INFO...);
    }
};
