/*
 * Fills the tables of level events, event rates, broadcasts, barriers and chat limits, and answers
 * lookups on some of them. Four tables go through the shared Load with a short description. The
 * two rate tables are read cell by cell here, since their rows need a check against each other or
 * are spread over several servers. Both rate loaders empty their container first, so a load that
 * stops early leaves just the rows stored before the stop.
 */
#include "core/ChatKind.h"
#include "core/VDStringTable.h"
#include "data/BARRIER_DATA.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CHAT_INFO.h"
#include "data/EVENT_RATE_LEVEL_DATA.h"
#include "data/EVENT_RATE_SERVER_ZONE_DATA.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/S03_DATA_OBJECT.h"

void S03_DATA_OBJECT::LOAD_LVEVENT_INFO_FROM_CSV() {
    Load(mLEVEL_EVENT_INFO, {.name = "LEVEL_EVENT_INFO", .width = 9, .loader = "LOAD_LVEVENT_INFO_FROM_CSV"});
}

/// Rows have no number here; one that says the same as another ends the load.
void S03_DATA_OBJECT::LOAD_RATE_LEVEL_TYPE_CSV() {
    const TableKind kind = {.name = "EVENT_RATE_LEVEL_TYPE", .width = 5, .loader = "LOAD_EVENT_RATE_LEVEL_TYPE_CSV"};
    mEVENT_RATE_LEVEL_DATA.clear();
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        EVENT_RATE_LEVEL_DATA rate;
        rate.Read(cells);
        if (!cells.Complete())
            return;
        // Rows are compared as a whole, so two rates may share a minimum level if they differ
        // elsewhere. The level only tells the report which row it was.
        if (std::ranges::find(mEVENT_RATE_LEVEL_DATA, rate) != mEVENT_RATE_LEVEL_DATA.end())
            return kind.Report(kind.taken, rate.mMinLevel);
        mEVENT_RATE_LEVEL_DATA.push_back(rate);
    }
}

/// A row holds for every server that it names, up to the first that knows its zone already.
void S03_DATA_OBJECT::LOAD_RATE_ZONE_TYPE_CSV() {
    const TableKind kind = {.name = "EVENT_RATE_ZONE_TYPE", .width = 6, .loader = "LOAD_EVENT_RATE_LEVEL_TYPE_CSV"};
    mEVENT_RATE_SERVER_ZONE_DATA = {};
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        const int32_t zone = cells.Number();
        EVENT_RATE_ZONE_DATA rate;
        rate.Read(cells);
        std::vector<int32_t> servers;
        cells(servers);
        // Tested before the first Add, so an incomplete row reaches none of its servers.
        if (!cells.Complete())
            return;
        for (int32_t server : servers) {
            if (mEVENT_RATE_SERVER_ZONE_DATA[server].mEVENT_RATE_ZONE_DATA.Add(zone, rate))
                continue;
            kind.Report(kind.taken, zone);
            // Leaves only the server loop; the next row is still read. If a row names servers 1,
            // 2, 3 and server 2 knows the zone, 1 has the new rate, 2 keeps its old one and 3 gets
            // nothing from this row.
            break;
        }
    }
}

void S03_DATA_OBJECT::BROADCAST_MESSAGE_INFO_FORM_CSV() {
    Load(mBROADCAST_MESSAGE_DATA, {.name = "BROADCAST_MESSAGE_INFO", .width = 10, .lowest = INT32_MIN});
}

void S03_DATA_OBJECT::BARRIER_INFO_FORM_CSV() {
    Load(mBARRIER_DATA, {.name = "BARRIER_INFO", .width = 10, .lowest = INT32_MIN});
}

void S03_DATA_OBJECT::LOAD_CHAT_INFO_FROM_CSV() {
    Load(mChat_Info, {.name = "CHAT_INFO", .width = 8, .loader = "<LOAD_CHAT_INFO_FROM_CSV"});
}

const LEVEL_EVENT_DATA& S03_DATA_OBJECT::GET_LVEVENT_DATA(int32_t index) const {
    return mLEVEL_EVENT_INFO.Get(index);
}

int32_t S03_DATA_OBJECT::GetChatLevelLimit(int32_t tServerIndex, int32_t netChatType) const {
    // Indexes below 1 skip the table and take the limits of the shared missing record.
    const CHAT_INFO& limits = tServerIndex < 1 ? Table<CHAT_INFO>::Missing() : mChat_Info.Get(tServerIndex);
    switch (netChatType) {
    case ChatKind::Talk:
    case ChatKind::Normal:
        return limits.mNormalChat;
    case ChatKind::Whisper:
        return limits.mWisperChat;
    case ChatKind::Party:
        return limits.mPartyChat;
    case ChatKind::Guild:
        return limits.mGuildChat;
    case ChatKind::Trade:
        return limits.mTradeChat;
    case ChatKind::Tribe:
        return limits.mTribeChat;
    case ChatKind::Alliance:
        return limits.mAlianceChat;
    default:
        return 0;
    }
}

std::string BROADCAST_MESSAGE_DATA::GetStringMessage() const {
    return VDStringTable::Get(messageIndex);
}
