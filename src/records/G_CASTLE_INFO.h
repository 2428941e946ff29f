#pragma once

#include "records/Wire.h"

/// The sieges: who holds each of the four castles, who bids for the right to attack it, who attacks it.
/// An empty name stands for nobody.
struct G_CASTLE_INFO : WireRecord<G_CASTLE_INFO> {
    int32_t mCastleWarState = 0; // 1 bidding, 6 attackers may enter, 7 and 8 war
    std::string mCastle_1_Master_GuildName;
    std::string mCastle_2_Master_GuildName;
    std::string mCastle_3_Master_GuildName;
    std::string mCastle_4_Master_GuildName;

    engine::Array<std::string> mCastle_1_Bid_GuildName;
    engine::Array<int32_t> mCastle_1_Bid_Money;
    engine::Array<int32_t> mCastle_1_Bid_Giveup; // 1: withdrawn
    engine::Array<std::string> mCastle_2_Bid_GuildName;
    engine::Array<int32_t> mCastle_2_Bid_Money;
    engine::Array<int32_t> mCastle_2_Bid_Giveup;
    engine::Array<std::string> mCastle_3_Bid_GuildName;
    engine::Array<int32_t> mCastle_3_Bid_Money;
    engine::Array<int32_t> mCastle_3_Bid_Giveup;
    engine::Array<std::string> mCastle_4_Bid_GuildName;
    engine::Array<int32_t> mCastle_4_Bid_Money;
    engine::Array<int32_t> mCastle_4_Bid_Giveup;

    std::string mCastle_1_Attack_GuildName;
    std::string mCastle_2_Attack_GuildName;
    std::string mCastle_3_Attack_GuildName;
    std::string mCastle_4_Attack_GuildName;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mCastleWarState...);
        visit(self.mCastle_1_Master_GuildName..., Text(21));
        visit(self.mCastle_2_Master_GuildName..., Text(21));
        visit(self.mCastle_3_Master_GuildName..., Text(21));
        visit(self.mCastle_4_Master_GuildName..., Text(21));
        visit(self.mCastle_1_Bid_GuildName..., Size(50), Text(21));
        visit(self.mCastle_1_Bid_Money..., Size(50));
        visit(self.mCastle_1_Bid_Giveup..., Size(50));
        visit(self.mCastle_2_Bid_GuildName..., Size(50), Text(21));
        visit(self.mCastle_2_Bid_Money..., Size(50));
        visit(self.mCastle_2_Bid_Giveup..., Size(50));
        visit(self.mCastle_3_Bid_GuildName..., Size(50), Text(21));
        visit(self.mCastle_3_Bid_Money..., Size(50));
        visit(self.mCastle_3_Bid_Giveup..., Size(50));
        visit(self.mCastle_4_Bid_GuildName..., Size(50), Text(21));
        visit(self.mCastle_4_Bid_Money..., Size(50));
        visit(self.mCastle_4_Bid_Giveup..., Size(50));
        visit(self.mCastle_1_Attack_GuildName..., Text(21));
        visit(self.mCastle_2_Attack_GuildName..., Text(21));
        visit(self.mCastle_3_Attack_GuildName..., Text(21));
        visit(self.mCastle_4_Attack_GuildName..., Text(21));
    }
};
