/*
 * Holds one mail together with a flattened copy of its item's fields, 129 bytes in a message.
 * There is no Initialize of its own, so the inherited one empties the texts and makes new sockets
 * but leaves the numbers, mItemIndex among them, as they were.
 */
#pragma once

#include "records/Wire.h"

/// One mail of the account's mailbox with the item that lies in it.
struct MAILBOX_FACTOR : WireRecord<MAILBOX_FACTOR> {
    std::string mSender;
    std::string mTitle;
    int32_t mSendTime = 0;
    int32_t mLimitTime = 0;
    std::string mReceiver;
    int32_t mItemIndex = 0; // 0: no mail in this place
    int32_t mItemDuplication = 0;
    int32_t mItemImprove = 0;
    int32_t mItemMelt = 0;
    int32_t mItemImproveSafeNum = 0;
    int32_t mItemImproveSafeDate = 0;
    int32_t mItemExperience = 0;
    // Needs its five places before a message is read into it: Initialize makes them, and the
    // reader throws on a shorter array.
    engine::Array<int32_t> mItemSocketInfo;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mSender..., Text(21));
        visit(self.mTitle..., Text(31));
        visit(self.mSendTime...);
        visit(self.mLimitTime...);
        visit(self.mReceiver..., Text(21));
        visit(self.mItemIndex...);
        visit(self.mItemDuplication...);
        visit(self.mItemImprove...);
        visit(self.mItemMelt...);
        visit(self.mItemImproveSafeNum...);
        visit(self.mItemImproveSafeDate...);
        visit(self.mItemExperience...);
        visit(self.mItemSocketInfo..., Size(5));
    }
};
