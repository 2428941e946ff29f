/*
 * Describes an account in one flat record: its identity, its block and admin state, its gold, its
 * mailbox and a long row of purchase flags. Wire hands these to a visitor one after another, and
 * takes several records at once when a visitor needs the same field of each. The purchase flags
 * are not contiguous there, because other fields stand between the groups. The record adds no
 * reset of its own and relies on what WireRecord provides.
 */
#pragma once

#include "records/MAILBOX_FACTOR.h"

/// The account, as the server describes it at sign-in and with every look into the mailbox.
struct G_MEMBER_INFO : WireRecord<G_MEMBER_INFO> {
    int32_t mIDType = 0;
    std::string mID;
    std::string mGOOGLE_IDENTIFIER;
    int32_t mBlockType = 0;
    int32_t mBlockInfo = 0; // for a withdrawn account, the UTC second until which it can be restored
    int32_t mAdminState = 0;
    int32_t mGoldMoney = 0;
    // The entries are records themselves, so a visitor has to handle a list of records here and
    // not just numbers and text.
    engine::Array<MAILBOX_FACTOR> mMailboxInfo;

    // Whether each gold product was bought before, one list a store
    int32_t mFirstBuyGold_1 = 0, mFirstBuyGold_2 = 0, mFirstBuyGold_3 = 0;
    // The flags are separate members and not an array, so code that starts from a product's number
    // and a store has to pick the member by name.
    int32_t mFirstBuyGold_4 = 0, mFirstBuyGold_5 = 0, mFirstBuyGold_6 = 0;
    // Stands between two groups of purchase flags, here and in Wire, but is not one of them.
    int32_t mEvent_1 = 0; // 1: the account has its leader character
    int32_t mFirstBuyGold_1_for_onestore = 0, mFirstBuyGold_2_for_onestore = 0, mFirstBuyGold_3_for_onestore = 0;
    int32_t mFirstBuyGold_4_for_onestore = 0, mFirstBuyGold_5_for_onestore = 0, mFirstBuyGold_6_for_onestore = 0;
    int32_t mFirstBuyGold_1_for_appstore = 0, mFirstBuyGold_2_for_appstore = 0, mFirstBuyGold_3_for_appstore = 0;
    int32_t mFirstBuyGold_4_for_appstore = 0, mFirstBuyGold_5_for_appstore = 0, mFirstBuyGold_6_for_appstore = 0;
    int32_t mFirstBuyGold_1_for_mycard = 0, mFirstBuyGold_2_for_mycard = 0, mFirstBuyGold_3_for_mycard = 0;
    int32_t mFirstBuyGold_4_for_mycard = 0, mFirstBuyGold_5_for_mycard = 0, mFirstBuyGold_6_for_mycard = 0;
    int32_t mFirstBuyGold_7_for_mycard = 0, mFirstBuyGold_8_for_mycard = 0;
    // Since 0 is also the default, a record that has not been filled yet reads as if a gift came
    // and needed a free slot.
    int32_t mGiveItemState = 0; // 0: a gold product brings a gift that needs a free inventory slot
    int32_t mFirstBuyGold_7_for_onestore = 0, mFirstBuyGold_8_for_onestore = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mIDType...);
        visit(self.mID..., Text(101));
        visit(self.mGOOGLE_IDENTIFIER..., Text(101));
        visit(self.mBlockType...);
        visit(self.mBlockInfo...);
        visit(self.mAdminState...);
        visit(self.mGoldMoney...);
        visit(self.mMailboxInfo..., Size(50));
        // With the later groups this makes 28 flags: 6 without a suffix, 8 for onestore, 6 for
        // appstore and 8 for mycard.
        visit(self.mFirstBuyGold_1...);
        visit(self.mFirstBuyGold_2...);
        visit(self.mFirstBuyGold_3...);
        visit(self.mFirstBuyGold_4...);
        visit(self.mFirstBuyGold_5...);
        visit(self.mFirstBuyGold_6...);
        visit(self.mEvent_1...);
        visit(self.mFirstBuyGold_1_for_onestore...);
        visit(self.mFirstBuyGold_2_for_onestore...);
        visit(self.mFirstBuyGold_3_for_onestore...);
        visit(self.mFirstBuyGold_4_for_onestore...);
        visit(self.mFirstBuyGold_5_for_onestore...);
        visit(self.mFirstBuyGold_6_for_onestore...);
        visit(self.mFirstBuyGold_1_for_appstore...);
        visit(self.mFirstBuyGold_2_for_appstore...);
        visit(self.mFirstBuyGold_3_for_appstore...);
        visit(self.mFirstBuyGold_4_for_appstore...);
        visit(self.mFirstBuyGold_5_for_appstore...);
        visit(self.mFirstBuyGold_6_for_appstore...);
        visit(self.mFirstBuyGold_1_for_mycard...);
        visit(self.mFirstBuyGold_2_for_mycard...);
        visit(self.mFirstBuyGold_3_for_mycard...);
        visit(self.mFirstBuyGold_4_for_mycard...);
        visit(self.mFirstBuyGold_5_for_mycard...);
        visit(self.mFirstBuyGold_6_for_mycard...);
        visit(self.mFirstBuyGold_7_for_mycard...);
        visit(self.mFirstBuyGold_8_for_mycard...);
        visit(self.mGiveItemState...);
        // Products 7 and 8 of this store come after mGiveItemState and not behind its product 6.
        // Moving them up to the other six would shift the fields in between.
        visit(self.mFirstBuyGold_7_for_onestore...);
        visit(self.mFirstBuyGold_8_for_onestore...);
    }
};
