/*
 * Loads the tables of NPCs, monsters, field raids and dialogs and answers lookups by number on
 * them. Each loader fills one table, and the getters only read, so a table has to be loaded before
 * its getters are of use. Names are stored as string table numbers in text form and are resolved
 * on each call. Sizes, speeds and radii are stored as whole tenths and are scaled to floats on the
 * way out, so callers must not scale them again.
 */
#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "data/BossPlaces.h"
#include "data/DIALOG_INFO.h"
#include "data/FIELD_RAID_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/NPC_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"

using engine::Array;

namespace {

// Compared with GetMonsterBossType, not with the main type, where the range of CHECK_GUARD_MONSTER
// happens to start at 6 as well.
constexpr int32_t BossType = 6;
constexpr int32_t LinesOfPage = 5;

// Fills a buffer that the caller has already sized; it is never resized here. The frame type is a
// template parameter so that the int and float overloads of GetMonsterHitInfo share one body.
template <class Frame> void CopyHits(const MONSTER_DATA& monster, int32_t& totHitNum, Array<Frame>& hitFrames) {
    // The whole buffer is zeroed first, so places beyond the copied frames hold 0 and nothing from
    // an earlier monster.
    std::fill(hitFrames.begin(), hitFrames.end(), Frame(0));
    // The reported count is cut to the buffer, so a caller can loop up to it. A monster with 5
    // hits and a buffer of 3 reports 3.
    totHitNum = std::min(monster.mTotalHitNum, hitFrames.Length());
    // The count may still exceed the frames that the table stores, hence the second limit. Hits
    // without a stored frame count towards the total and stay 0.
    for (int i = 0; i < std::min(totHitNum, monster.mHitFrameInfo.Length()); ++i)
        hitFrames[i] = Frame(monster.mHitFrameInfo[i]);
}

} // namespace

void S03_DATA_OBJECT::LOAD_NPC_INFO_FROM_CSV() {
    Load(mNPC_INFO, {.name = "NPC_INFO", .width = 7, .loader = "LOAD_NPC_INFO_FROM_CSV", .lowest = 1});
}

void S03_DATA_OBJECT::LOAD_MONSTER_INFO_FROM_CSV() {
    Load(mMONSTER_INFO, {.name = "MONSTER_INFO", .width = 38, .loader = "LOAD_MONSTER_INFO_FROM_CSV", .lowest = 1});
}

void S03_DATA_OBJECT::LOAD_FIELD_RAID_DATA_CSV() {
    Load(mFIELD_RAID_DATA, {.name = "FIELD_RAID_DATA_INFO", .width = 6, .loader = "LOAD_FIELD_RAID_DATA_CSV"});
}

void S03_DATA_OBJECT::LOAD_DIALOG_INFO_FROM_CSV() {
    Load(mDIALOG_INFO, {.name = "DIALOG_INFO", .width = 6, .loader = "LOAD_DIALOG_INFO_FROM_CSV", .lowest = 1});
}

std::string S03_DATA_OBJECT::GET_NAME_WITH_NPC_DATA(int32_t tNPCNumber) const {
    const NPC_DATA* npc = mNPC_INFO.Find(tNPCNumber);
    // The number is parsed with 0 as the fallback, so a name that is no number looks up entry 0.
    // Only an unknown NPC gives the empty text.
    return npc ? VDStringTable::Get(engine::ParseInt(npc->mName, 0)) : "";
}

// Pages and lines both count from 1 and are checked before the table is read, so a bad page or
// line gives an empty text.
std::string S03_DATA_OBJECT::GET_CHAT_INFO_WITH_NPC_DATA(int32_t tNPCNumber, int32_t tPageNumber,
                                                         int32_t tLineNumber) const {
    const bool there = tPageNumber >= 1 && tPageNumber <= 5 && tLineNumber >= 1 && tLineNumber <= LinesOfPage;
    return there ? mNPC_INFO.Get(tNPCNumber).mChatInfo[(tPageNumber - 1) * LinesOfPage + tLineNumber - 1] : "";
}

int32_t S03_DATA_OBJECT::GET_TRIBE_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).mTribe;
}

int32_t S03_DATA_OBJECT::GET_2D_DATA_NUMBER_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).m2DDataNumber;
}

int32_t S03_DATA_OBJECT::GET_3D_DATA_NUMBER_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).m3DDataNumber;
}

int32_t S03_DATA_OBJECT::GET_SIZE_1_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).mSize[0];
}

int32_t S03_DATA_OBJECT::GET_SIZE_2_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).mSize[1];
}

int32_t S03_DATA_OBJECT::GET_SIZE_3_WITH_NPC_DATA(int32_t tNPCNumber) const {
    return mNPC_INFO.Get(tNPCNumber).mSize[2];
}

std::string S03_DATA_OBJECT::GetMonsterName(int32_t tMonsterNumber) const {
    // INT32_MIN marks a name that does not parse, so 0 remains a valid string number here, and a
    // broken name gives an empty text.
    const int32_t text = engine::ParseInt(mMONSTER_INFO.Get(tMonsterNumber).mName, INT32_MIN);
    return text == INT32_MIN ? "" : VDStringTable::Get(text);
}

std::string S03_DATA_OBJECT::GetMonsterChatInfo(int32_t tMonsterNumber, int32_t tLineNumber) const {
    return tLineNumber == 1 || tLineNumber == 2 ? mMONSTER_INFO.Get(tMonsterNumber).mChatInfo[tLineNumber - 1] : "";
}

int32_t S03_DATA_OBJECT::GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(int32_t tMonsterNumber) const {
    // The message does not stop the call: the lookup below still runs with the bad number.
    if (tMonsterNumber < 1)
        Debug::LogError("Range over Indx :: GET_3D_DATA_NUMBER_WITH_MONSTER_DATA");
    return mMONSTER_INFO.Get(tMonsterNumber).m3DDataNumber;
}

int32_t S03_DATA_OBJECT::GetMonsterLevel(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mItemLevel;
}

int32_t S03_DATA_OBJECT::GET_FIGHT_MONSTER(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mFightLevel;
}

int32_t S03_DATA_OBJECT::GetMonsterMainType(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTypeInfo[0];
}

int32_t S03_DATA_OBJECT::GetMonsterBossType(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTypeInfo[2];
}

int32_t S03_DATA_OBJECT::GetMonsterAttackType(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTypeInfo[2];
}

int32_t S03_DATA_OBJECT::GetMonsterDamageType(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTypeInfo[3];
}

// Main types 6 to 15 count as guards. This takes in the holy stones, 11 to 15, so code that treats
// the two differently has to test for the holy stone first: type 12 passes both checks, type 8
// only this one.
bool S03_DATA_OBJECT::CHECK_GUARD_MONSTER(int32_t tMonsterNumber) const {
    const int32_t kind = GetMonsterMainType(tMonsterNumber);
    return kind >= 6 && kind <= 15;
}

bool S03_DATA_OBJECT::CHECK_HOLY_STONE_MONSTER(int32_t tMonsterNumber) const {
    const int32_t kind = GetMonsterMainType(tMonsterNumber);
    return kind >= 11 && kind <= 15;
}

bool S03_DATA_OBJECT::CHECK_BOSS_MONSTER(int32_t tMonsterNumber) const {
    return GetMonsterBossType(tMonsterNumber) == BossType;
}

const engine::Fixed<int32_t, 9>& S03_DATA_OBJECT::GetMonsterWeapon(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mWeapon;
}

int32_t S03_DATA_OBJECT::GetMonsterTime(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTime;
}

int32_t S03_DATA_OBJECT::GetMonsterLifeBarUIState(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mLifeBar;
}

// The stored size is a full width in tenths, so it is scaled and then halved: 30 becomes 3.0 and
// gives a radius of 1.5. The height below is scaled but not halved.
float S03_DATA_OBJECT::GetMonsterObjectRadius(int32_t tMonsterNumber) const {
    return float(mMONSTER_INFO.Get(tMonsterNumber).mSizeInfo[0]) * 0.1f * 0.5f;
}

float S03_DATA_OBJECT::GetMonsterObjectHeight(int32_t tMonsterNumber) const {
    return float(mMONSTER_INFO.Get(tMonsterNumber).mSizeInfo[1]) * 0.1f;
}

// This is the table's own count. GetMonsterHitInfo may report fewer, since it cuts the count to
// the caller's buffer.
int32_t S03_DATA_OBJECT::GetMonsterTotalHitNum(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mTotalHitNum;
}

float S03_DATA_OBJECT::GetMonsterHitFrame(int32_t tMonsterNumber, int32_t tHitIndex) const {
    const auto& frames = mMONSTER_INFO.Get(tMonsterNumber).mHitFrameInfo;
    // The limit is the size of the stored array and not the monster's hit count, so an index past
    // the last hit can still be read. Outside the array the answer is 0.
    return tHitIndex >= 0 && tHitIndex < frames.Length() ? float(frames[tHitIndex]) : 0;
}

void S03_DATA_OBJECT::GetMonsterHitInfo(int32_t tMonsterNumber, int32_t& totHitNum, Array<int32_t>& hitFrames) const {
    CopyHits(mMONSTER_INFO.Get(tMonsterNumber), totHitNum, hitFrames);
}

void S03_DATA_OBJECT::GetMonsterHitInfo(int32_t tMonsterNumber, int32_t& totHitNum, Array<float>& hitFrames) const {
    CopyHits(mMONSTER_INFO.Get(tMonsterNumber), totHitNum, hitFrames);
}

int32_t S03_DATA_OBJECT::GetMonsterHaveSkillState(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mHaveSkillState;
}

int32_t S03_DATA_OBJECT::GetMonsterSkillHitFrame(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mSkillHitFrame;
}

int32_t S03_DATA_OBJECT::GetMonsterBulletObjectSort(int32_t tMonsterNumber) const {
    return mMONSTER_INFO.Get(tMonsterNumber).mBulletInfo[0];
}

float S03_DATA_OBJECT::GetMonsterBulletObjectSpeed(int32_t tMonsterNumber) const {
    return float(mMONSTER_INFO.Get(tMonsterNumber).mBulletInfo[1]) * 0.1f;
}

// The stored number is already a radius in tenths, so unlike the object radius it is not halved:
// 20 gives 2.0.
float S03_DATA_OBJECT::GetMonsterAttackRadius(int32_t tMonsterNumber) const {
    return float(mMONSTER_INFO.Get(tMonsterNumber).mRadiusInfo[0]) * 0.1f;
}

// One zone takes its positions from a constant and is tested before the raid table, so a row under
// that number would not be used. Elsewhere the result is null when the table has no such raid, and
// callers have to test for it.
const engine::Fixed<engine::Vec3, 6>* S03_DATA_OBJECT::GetRaidBossPos(int32_t tIndex) const {
    if (tIndex == SpecialZone::DragonPlain)
        return &BossPlaces::Zone22;
    const FIELD_RAID_DATA* raid = mFIELD_RAID_DATA.Find(tIndex);
    return raid ? &raid->mSummonSpotPot : nullptr;
}

const DIALOG_INFO& S03_DATA_OBJECT::GET_DIALOG_INFO(int32_t index) const {
    return mDIALOG_INFO.Get(index);
}
