/*
 * Loads the tables for settings, content switches, server names, levels and portals, and the
 * atlases of translated text, and answers lookups in them. OPEN_CONTENT_BOOL copies some switches
 * into plain fields, so it has to run after the content table is loaded and the server is chosen,
 * and again when either changes. Levels and servers are counted from 1 but stored from 0, and the
 * lookups for them check the range. Portals are kept for each zone that has a table.
 */
#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/PORTAL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "engine/draw/Atlas.h"

using namespace engine;

namespace {

constexpr int32_t Levels = S15_GAME_DEF::MAX_TAE_KYUNG_LV;
constexpr int32_t Zones = 300;
constexpr int32_t MostSockets = 5; // that an item has

/// The server's own count of channels stands behind its number in the options.
int32_t ChannelsOf(const CONTENTS_DATA& channels, int32_t server) {
    // The first scale is the count for servers that the options don't name.
    int32_t count = channels.GetScale(0);
    // Options come in pairs of server and count. With 3, 5, 7, 2 server 7 has 2 channels and
    // server 9 gets the default. The step of two keeps a count from being taken for a server.
    for (size_t i = 0; i < channels.mOptions.size(); i += 2) {
        if (channels.mOptions[i] != server)
            continue;
        // A server at the very end has no count behind it; the count found so far stays.
        if (i + 1 == channels.mOptions.size())
            Debug::LogWarning("channel count error! check CONTENTS_ACTIVE_INFO!");
        else
            count = channels.mOptions[i + 1];
    }
    // If a server is named more than once, its last pair wins.
    return count;
}

int32_t OfLevel(const Array<LEVEL_DATA>& levels, int32_t level, int32_t LEVEL_DATA::*column) {
    // Level 1 stands at index 0. A level outside the table, or any level before the table is
    // loaded, gives 0, and the column is chosen by a pointer to member so that all level getters
    // share this check.
    return level >= 1 && level <= levels.Length() ? levels[level - 1].*column : 0;
}

} // namespace

void S03_DATA_OBJECT::LOAD_COMMON_INFO_CSV() {
    Load(mCOMMON_INFO, {.name = "COMMON_INFO", .width = 9, .loader = "LOAD_COMMON_INFO_CSV", .common = true});
}

void S03_DATA_OBJECT::LOAD_CONTENTS_ACTIVE_INFO_CSV() {
    Load(mCONTENTS_ACTIVE_INFO,
         {.name = "CONTENTS_ACTIVE_INFO", .width = 9, .loader = "LOAD_CONTENTS_ACTIVE_INFO_CSV"});
}

bool ContentsLookup::GET_CONTENTS_ACTIVE_DATA(int32_t key) const {
    return mCONTENTS_ACTIVE_INFO.Get(key).mActive;
}

const CONTENTS_DATA& ContentsLookup::GET_CONTENTS_DATA(int32_t key) const {
    return mCONTENTS_ACTIVE_INFO.Get(key);
}

const CONTENTS_DATA& ContentsLookup::GET_COMMON_INFO_DATA(int32_t key) const {
    return mCOMMON_INFO.Get(key);
}

bool ContentsLookup::GET_COMMON_INFO_ACTIVE_DATA(int32_t key) const {
    return mCOMMON_INFO.Get(key).mActive;
}

void S03_DATA_OBJECT::OPEN_CONTENT_BOOL() {
    OpenBattleFieldPartyMode = GET_CONTENTS_ACTIVE_DATA(603);
    OpenWeaponCostumeSlot = GET_CONTENTS_ACTIVE_DATA(200003);
    // A closed slot has no sockets whatever the table says; for an open one the number is held
    // between 0 and 5, so 7 becomes 5.
    WeaponCostumeSoketCount =
        OpenWeaponCostumeSlot ? std::clamp(GET_CONTENTS_DATA(200003).GetScale(0), 0, MostSockets) : 0;
    OpenWeaponCostumeAddStat = GET_CONTENTS_ACTIVE_DATA(200004);
    OpenPeaceChannel = GET_CONTENTS_ACTIVE_DATA(22);
    // This uses the server chosen at the time of the call; choosing another one later does not
    // update the count.
    ChannelCount = ChannelsOf(GET_CONTENTS_DATA(22), Global().SelectRealServerNumber);
    UseBulletPotion = GET_CONTENTS_ACTIVE_DATA(417);
}

/// This table has neither header nor rows: every cell is a name.
void S03_DATA_OBJECT::LOAD_SERVER_NAME_FROM_CSV() {
    mSERVER_NAME.clear();
    TableReader cells = Open({.name = "SERVER_NAME", .width = 0, .common = true});
    // Reading goes on cell by cell until the reader reports something other than 0.
    while (cells.GET_ONE_VALUE_FORM_CSV() == 0)
        mSERVER_NAME.emplace_back(cells.Cell());
}

std::string S03_DATA_OBJECT::GET_SERVER_NAME(int32_t tNumber) const {
    if (tNumber < 1 || tNumber > int32_t(mSERVER_NAME.size()))
        return "";
    // The stored cell is not the name itself but the number of a text in the string table, so the
    // name follows that table.
    return VDStringTable::Get(ParseInt(mSERVER_NAME[tNumber - 1], 0));
}

/// The first row that is no new level ends the load, whatever stands behind it.
void S03_DATA_OBJECT::LOAD_LEVEL_INFO_FROM_CSV() {
    const TableKind kind{.name = "LEVEL_INFO", .width = 11};
    // A fresh array clears the old levels, which the test for duplicates below relies on: an index
    // of 0 means that the level is still free.
    mLEVEL_INFO = Array<LEVEL_DATA>(Levels);
    TableReader cells = Open(kind);
    if (!cells.SkipHeader(kind.width))
        return;
    while (cells.NextRow()) {
        const int32_t level = cells.Number();
        if (level < 1 || level > Levels || mLEVEL_INFO[level - 1].mIndex != 0)
            return;
        // The row is read into a local first, so an incomplete one never gets into the array.
        LEVEL_DATA row;
        row.Read(cells);
        if (!cells.Complete())
            return;
        mLEVEL_INFO[level - 1] = row;
    }
}

int32_t S03_DATA_OBJECT::GET_LIFE_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mLife);
}

int32_t S03_DATA_OBJECT::GET_MANA_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mMana);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mAttackPower);
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mDefensePower);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mAttackSuccess);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mAttackBlock);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mElementAttackPower);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mElementDefensePower);
}

int32_t S03_DATA_OBJECT::GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(int32_t tLevel) const {
    return OfLevel(mLEVEL_INFO, tLevel, &LEVEL_DATA::mLevelUpExperience);
}

void S03_DATA_OBJECT::LOAD_PORTAL_FROM_CSV() {
    mPORTAL_INFO.clear();
    for (int32_t zone = 1; zone <= Zones; ++zone) {
        // Zone 7 gives Z007_PORTAL.
        const std::string name = Format("Z{0:D3}_PORTAL", zone);
        // Zones without a table are passed over and get no entry in the map.
        if (!AssetLoad::CSVLoad(name))
            continue;
        std::vector<PORTAL_DATA> portals;
        Load(portals, {.name = name.c_str(), .width = 10});
        // The number of rows is known only after loading, so they go through a vector and then
        // into an array of exactly that size.
        mPORTAL_INFO[zone] = Array<PORTAL_DATA>(int(portals.size()));
        std::ranges::copy(portals, mPORTAL_INFO[zone].begin());
    }
}

Array<PORTAL_DATA> S03_DATA_OBJECT::GET_PORTAL_FOR_ZONE(int32_t zoneNumber) const {
    // A find adds no empty entry for an unknown zone; the caller gets an empty array instead.
    const auto found = mPORTAL_INFO.find(zoneNumber);
    return found == mPORTAL_INFO.end() ? Array<PORTAL_DATA>() : found->second;
}

void S03_DATA_OBJECT::LOAD_TextAtlas() {
    // The order matters, as GetTextAtlas picks by position: 0 for KR, 1 for TW, 2 for EN.
    textAtlas = {AssetLoad::LoadUIAtlas("VDM_KR_LocalizeText"), AssetLoad::LoadUIAtlas("VDM_TW_LocalizeText"),
                 AssetLoad::LoadUIAtlas("VDM_EN_LocalizeText")};
}

Ref<Atlas> S03_DATA_OBJECT::GetTextAtlas() const {
    return GetTextAtlas(OptionData::Instance().OptionSetting.Language);
}

Ref<Atlas> S03_DATA_OBJECT::GetTextAtlas(int32_t lang) const {
    const bool western = lang == 10 || lang == 30 || lang == 37;
    // Languages 10, 30 and 37 use the third atlas, 41 the second, and every other number falls
    // back to the first. Before the atlases are loaded the result is null.
    return textAtlas ? textAtlas[western ? 2 : lang == 41 ? 1 : 0] : nullptr;
}
