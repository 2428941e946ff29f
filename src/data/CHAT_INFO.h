#pragma once

#include "data/Table.h"

/// The level from which players of a server may write to whom.
struct CHAT_INFO {
    int32_t mNormalChat = 0;
    int32_t mTradeChat = 0;
    int32_t mTribeChat = 0;
    int32_t mPartyChat = 0;
    int32_t mGuildChat = 0;
    int32_t mAlianceChat = 0;
    int32_t mWisperChat = 0;

    void Read(TableReader& cell) {
        cell(mNormalChat, mTradeChat, mTribeChat, mPartyChat, mGuildChat, mAlianceChat, mWisperChat);
    }
};
