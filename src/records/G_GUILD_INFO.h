/*
 * Gathers a guild's state in one record and lets Wire present it field by field to whatever
 * visitor it is given. Wire takes a pack of records, so a visitor can get the same field from one
 * record or from several at once, in the order of the calls in Wire. Lists are split into columns:
 * within a group of arrays, the entries at one index describe the same donation, applicant,
 * member, alliance or war. Initialize resets the record before it is filled anew.
 */
#pragma once

#include "records/ContentSwitches.h"
#include "records/Wire.h"

/// A guild with its members, applications, donations, alliances and wars.
struct G_GUILD_INFO : WireRecord<G_GUILD_INFO> {
    std::string mGuildName;
    int32_t mMarkSort = 0, mMarkColor = 0;
    int32_t mTribe = 0;
    int32_t mFoundation = 0; // when it was founded
    std::string mMaster;
    int32_t mGrade = 0;
    // A number of its own: Wire sizes the member arrays below at 50 whatever this says, so their
    // length does not tell how many members there are.
    int32_t mPerson = 0; // how many members
    engine::Array<int32_t> mScore;
    engine::Array<int32_t> mMoneySafe;
    int32_t mGoldSafe = 0;
    int32_t mBidMoney = 0; // for a castle
    int32_t mShopTime = 0;
    int32_t mShopStep = 0;
    std::string mNotice;

    // The last donations
    engine::Array<int32_t> mDonationTimeInfo;
    engine::Array<std::string> mDonationNameInfo;
    // One donation is spread over three arrays: index 4 here belongs with index 4 of the times and
    // of the names, so entries have to be moved or cleared in all three together.
    engine::Array<int32_t> mDonationSizeInfo;

    // Who wants to join
    engine::Array<int32_t> mPermitTimeInfo;
    engine::Array<std::string> mPermitNameInfo;
    engine::Array<int32_t> mPermitLevelInfo;

    engine::Array<std::string> mMemberName;
    engine::Array<int32_t> mMemberLevel;
    engine::Array<int32_t> mMemberRole;  // 1 master, 2 sub-master
    // Wire sizes this as 50 rows of 10, so 500 numbers; the row is the member's index in
    // mMemberName.
    engine::Array<int32_t> mMemberPower; // a row a member: what he may do
    engine::Array<std::string> mMemberCallName;
    engine::Array<int32_t> mMemberLoginTime;
    engine::Array<int32_t> mMemberBidMoney; // his part of the castle bid

    // Who is to become master
    int32_t mDelegationTime = 0;
    std::string mDelegationName;

    engine::Array<int32_t> mSendAllianceTime;
    engine::Array<std::string> mSendAllianceName;
    engine::Array<int32_t> mRecvAllianceTime;
    engine::Array<std::string> mRecvAllianceName;
    // Sent, received and broken alliances have a time beside the name; this list has the name
    // alone.
    engine::Array<std::string> mAllianceName;
    engine::Array<int32_t> mBrokenAllianceTime;
    engine::Array<std::string> mBrokenAllianceName;

    engine::Array<int32_t> mSendWarTime;
    engine::Array<int32_t> mSendWarAutoCount; // how often the declaration repeats itself
    engine::Array<std::string> mSendWarName;
    engine::Array<int32_t> mRecvWarTime;
    engine::Array<int32_t> mRecvWarAutoCount;
    engine::Array<std::string> mRecvWarName;
    engine::Array<int32_t> mWarTime;
    engine::Array<std::string> mWarName;
    // Three rows of two, so 6 numbers; the row is the war's index in mWarTime and mWarName.
    engine::Array<int32_t> mWarPoint; // a row a war: both sides' points

    std::string mNoticeUnicode;
    int32_t mMarkChangeTime = 0; // when the mark was last changed

    // The order of these calls is the record's layout. TellHoldings, for one, lists the fields
    // just as they come here, so a field inserted in the middle moves those behind it.
    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mGuildName..., Text(21));
        visit(self.mMarkSort...);
        visit(self.mMarkColor...);
        visit(self.mTribe...);
        visit(self.mFoundation...);
        visit(self.mMaster..., Text(21));
        visit(self.mGrade...);
        visit(self.mPerson...);
        visit(self.mScore..., Size(2));
        visit(self.mMoneySafe..., Size(2));
        visit(self.mGoldSafe...);
        visit(self.mBidMoney...);
        visit(self.mShopTime...);
        visit(self.mShopStep...);
        visit(self.mNotice..., Text(241));
        visit(self.mDonationTimeInfo..., Size(30));
        visit(self.mDonationNameInfo..., Size(30), Text(21));
        visit(self.mDonationSizeInfo..., Size(30));
        visit(self.mPermitTimeInfo..., Size(10));
        visit(self.mPermitNameInfo..., Size(10), Text(21));
        visit(self.mPermitLevelInfo..., Size(10));
        visit(self.mMemberName..., Size(50), Text(21));
        visit(self.mMemberLevel..., Size(50));
        visit(self.mMemberRole..., Size(50));
        visit(self.mMemberPower..., Size(50, 10));
        visit(self.mMemberCallName..., Size(50), Text(21));
        visit(self.mMemberLoginTime..., Size(50));
        visit(self.mMemberBidMoney..., Size(50));
        visit(self.mDelegationTime...);
        visit(self.mDelegationName..., Text(21));
        visit(self.mSendAllianceTime..., Size(2));
        visit(self.mSendAllianceName..., Size(2), Text(21));
        visit(self.mRecvAllianceTime..., Size(2));
        visit(self.mRecvAllianceName..., Size(2), Text(21));
        visit(self.mAllianceName..., Size(2), Text(21));
        visit(self.mBrokenAllianceTime..., Size(10));
        visit(self.mBrokenAllianceName..., Size(10), Text(21));
        visit(self.mSendWarTime..., Size(3));
        visit(self.mSendWarAutoCount..., Size(3));
        visit(self.mSendWarName..., Size(3), Text(21));
        visit(self.mRecvWarTime..., Size(3));
        visit(self.mRecvWarAutoCount..., Size(3));
        visit(self.mRecvWarName..., Size(3), Text(21));
        visit(self.mWarTime..., Size(3));
        visit(self.mWarName..., Size(3), Text(21));
        visit(self.mWarPoint..., Size(3, 2));
        // The 482 is twice the 241 of mNotice, in line with the two bytes that a UTF-16 code unit
        // takes.
        visit(self.mNoticeUnicode..., Utf16Text(482));
        // The switch goes to the visitor along with the field. As this is the last field, leaving
        // it out moves no other field of the record.
        visit(self.mMarkChangeTime..., OnWireIf(IsGuildMarkOpen));
    }

    void Initialize() {
        // The qualifier is needed: a plain Initialize() would call this method again without end.
        // The line after it makes the mark's time 0 however the base treats a field that depends
        // on a switch.
        WireRecord::Initialize();
        mMarkChangeTime = 0;
    }

    // Returns a reference to the member, so it stays valid only as long as the record does and
    // shows later changes.
    const std::string& GetNoticeInfo() const { return mNotice; }
    // Takes the text by value and moves it in, so a caller can hand over a temporary without a
    // copy. It leaves mNoticeUnicode as it was.
    void SetNoticeInfo(std::string value) { mNotice = std::move(value); }
};
