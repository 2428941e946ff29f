/*
 * Holds the ranking of one world as ten separate lists, five of guilds and five of characters,
 * told apart by the tribe number in the member's name. Wire presents the world's number, then the
 * guild lists from 0 to 4, then the character lists in the same order.
 */
#pragma once

#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "records/RANK_GUILD_INFO_FACTOR.h"

/// The best guilds and characters of the world, a list for each of the five tribe tabs.
struct G_RANK_INFO : WireRecord<G_RANK_INFO> {
    int32_t mWorldNumber = 0;
    engine::Array<RANK_GUILD_INFO_FACTOR> mRANK_TRIBE_0_GUILD_INFO;
    engine::Array<RANK_GUILD_INFO_FACTOR> mRANK_TRIBE_1_GUILD_INFO;
    engine::Array<RANK_GUILD_INFO_FACTOR> mRANK_TRIBE_2_GUILD_INFO;
    engine::Array<RANK_GUILD_INFO_FACTOR> mRANK_TRIBE_3_GUILD_INFO;
    engine::Array<RANK_GUILD_INFO_FACTOR> mRANK_TRIBE_4_GUILD_INFO;
    engine::Array<RANK_AVATAR_INFO_FACTOR> mRANK_TRIBE_0_AVATAR_INFO;
    engine::Array<RANK_AVATAR_INFO_FACTOR> mRANK_TRIBE_1_AVATAR_INFO;
    engine::Array<RANK_AVATAR_INFO_FACTOR> mRANK_TRIBE_2_AVATAR_INFO;
    engine::Array<RANK_AVATAR_INFO_FACTOR> mRANK_TRIBE_3_AVATAR_INFO;
    engine::Array<RANK_AVATAR_INFO_FACTOR> mRANK_TRIBE_4_AVATAR_INFO;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mWorldNumber...);
        // Guild lists have 100 places and character lists 300, so the record has room for 500
        // guilds and 1500 characters. Code that goes from a tab to its list has to choose the
        // member by name.
        visit(self.mRANK_TRIBE_0_GUILD_INFO..., Size(100));
        visit(self.mRANK_TRIBE_1_GUILD_INFO..., Size(100));
        visit(self.mRANK_TRIBE_2_GUILD_INFO..., Size(100));
        visit(self.mRANK_TRIBE_3_GUILD_INFO..., Size(100));
        visit(self.mRANK_TRIBE_4_GUILD_INFO..., Size(100));
        visit(self.mRANK_TRIBE_0_AVATAR_INFO..., Size(300));
        visit(self.mRANK_TRIBE_1_AVATAR_INFO..., Size(300));
        visit(self.mRANK_TRIBE_2_AVATAR_INFO..., Size(300));
        visit(self.mRANK_TRIBE_3_AVATAR_INFO..., Size(300));
        visit(self.mRANK_TRIBE_4_AVATAR_INFO..., Size(300));
    }
};
