/*
 * Loads the game's tables into one shared object, and hands it out whole or as its contents and
 * item views. A loader such as LOAD_ZONE_INOF describes its table to Load, which empties the rows,
 * opens the text with Open and reads it. The common tables can be loaded by themselves, while
 * Setup loads them and then those of the chosen server. A Failure leaves the sequence where it
 * occurs. Zones can also be loaded by their own look-up.
 */
#include "data/S03_DATA_OBJECT.h"

#include "assets/AssetLoad.h"
#include "core/Debug.h"
#include "data/BANWORDS_DATA.h"
#include "data/BARRIER_DATA.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CHAT_INFO.h"
#include "data/CONTENTS_DATA.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/DIALOG_INFO.h"
#include "data/EVENT_RATE_LEVEL_DATA.h"
#include "data/EVENT_RATE_SERVER_ZONE_DATA.h"
#include "data/EXCHANGE_DATA.h"
#include "data/FIELD_RAID_DATA.h"
#include "data/GACHA_INFO.h"
#include "data/GACHA_T_NEWS_DATA.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_EXCHANGE_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/ITEM_PRODUCT_INFO.h"
#include "data/ITEM_PRODUCT_INFO_RATE.h"
#include "data/ITEM_PRODUCT_INFO_RES.h"
#include "data/ITEM_SET_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/LEVEL_EVENT_DATA.h"
#include "data/MARKET_DATA.h"
#include "data/MELT_INFO.h"
#include "data/MONSTER_DATA.h"
#include "data/NPC_DATA.h"
#include "data/PACKAGE_DATA.h"
#include "data/PORTAL_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/RECIPE_LIST_DATA.h"
#include "data/REINFORCE_INFO.h"
#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "data/SHOP_PRODUCT_DATA.h"
#include "data/SKILL_DATA.h"
#include "data/SKILL_HIT_FRAME_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"
#include "engine/content/TextAsset.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Stage.h"

using namespace engine;

// Defined here because the header only declares the row types, while building and destroying
// tables of them needs the full types.
S03_DATA_OBJECT::S03_DATA_OBJECT() = default;
S03_DATA_OBJECT::~S03_DATA_OBJECT() = default;

ContentsLookup::ContentsLookup() = default;
ContentsLookup::~ContentsLookup() = default;
ContentsLookup& Contents() {
    // The same object as Data(), seen as its base, so a reload shows through this reference too.
    return Data();
}

ItemLookup::ItemLookup() = default;
ItemLookup::~ItemLookup() = default;
ItemLookup& ItemTable() {
    return Data();
}

S03_DATA_OBJECT& S03_DATA_OBJECT::Instance() {
    return Lasting<S03_DATA_OBJECT>("DATA_OBJECT");
}

TableReader S03_DATA_OBJECT::Open(const TableKind& kind) const {
    const Ref<TextAsset> text = kind.common ? AssetLoad::CommonCSVLoad(kind.name) : AssetLoad::CSVLoad(kind.name);
    // Load has already emptied the rows when this throws, so a missing table that is not optional
    // loses its old rows as well. A missing optional one is logged and read as empty text.
    if (!text && !kind.optional)
        throw Failure(std::string(kind.name) + ": the table is missing");
    if (!text)
        Debug::LogErrorFormat("{0}.csv 파일 존재 하지 않음!!", kind.name);
    return {kind.name, text ? std::string_view(text->Text()) : std::string_view()};
}

void S03_DATA_OBJECT::LoadCommonCsvData() {
    LOAD_COMMON_INFO_CSV();
    LOAD_SERVER_NAME_FROM_CSV();
    LOAD_SHOP_GUERILLA_INFO_CSV();
    LOAD_TextAtlas();
}

void S03_DATA_OBJECT::LoadCsvData() {
    Init();
    LOAD_PORTAL_FROM_CSV();
    LOAD_BADLANGUAGE_FROM_CSV();
    LOAD_LEVEL_INFO_FROM_CSV();
    // Must stay ahead of LOAD_ITEM_SKILL_OPTION_INFO_CSV, which completes the rows loaded here.
    LOAD_ITEM_INFO_FROM_CSV();
    LOAD_SKILL_INFO_FROM_CSV();
    LOAD_NPC_INFO_FROM_CSV();
    LOAD_MONSTER_INFO_FROM_CSV();
    LOAD_QUEST_INFO_FROM_CSV();
    LOAD_DAILY_MISSION_INFO_FROM_CSV();
    LOAD_DECLARE_MISSION_INFO_FROM_CSV();
    LOAD_GOLDSHOP_INFO_FROM_CSV();
    LOAD_PACKAGE_INFO_FROM_CSV();
    LOAD_GUILDSHOP_INFO_FROM_CSV();
    LOAD_RECIPE_INFO_FROM_CSV();
    LOAD_RECIPE_LIST_INFO_FROM_CSV();
    LOAD_LVEVENT_INFO_FROM_CSV();
    LOAD_SHOP_CASTLE_INFO_FROM_CSV();
    LOAD_CONTENTS_ACTIVE_INFO_CSV();
    OPEN_CONTENT_BOOL(); // stands on the switches just loaded
    LOAD_REINFORCE_INFO_CSV();
    LOAD_MELT_INFO_CSV();
    LOAD_MARKET_INFO_CSV();
    LOAD_EXCHANGE_INFO_CSV();
    LOAD_ITEM_SET_INFO_CSV();
    LOAD_ITEM_IMPROVE_TRANS_INFO_CSV();
    LOAD_ZONE_INOF();
    LOAD_RATE_LEVEL_TYPE_CSV();
    LOAD_RATE_ZONE_TYPE_CSV();
    BROADCAST_MESSAGE_INFO_FORM_CSV();
    LOAD_ITEM_COMPOSE_INFO_FORM_CSV();
    LOAD_ITEM_ENCHANT_INFO_CSV();
    LOAD_ITEM_ENHANCED_INFO_CSV();
    BARRIER_INFO_FORM_CSV();
    LOAD_GACHA_T_NEWS_INFO_FROM_CSV();
    LOAD_SKILL_HIT_FRAME();
    LOAD_GACHA_INFO_FROM_CSV();
    LOAD_CHAT_INFO_FROM_CSV();
    LOAD_ITEM_SKILL_OPTION_INFO_CSV(); // completes the items
    LOAD_FIELD_RAID_DATA_CSV();
    LOAD_ITEM_EARRING_INFO_CSV();
}

void S03_DATA_OBJECT::Setup() {
    // LoadCsvData does this again, but only here does it happen before the common tables, and so
    // even when one of those throws.
    Init();
    LoadCommonCsvData();
    LoadCsvData();
}

void S03_DATA_OBJECT::Init() {
    // The map is static, so this empties it for the whole program.
    Dic_ActorAni.clear();
}

const ZONE_DATA& S03_DATA_OBJECT::GetZoneData(int32_t index) {
    // Serves look-ups that come before LoadCsvData, and is why this method is not const. A table
    // that stays empty is tried again at the next call.
    if (mZONE_INFO.Empty())
        Guard("ZONE_INFO", [this] { LOAD_ZONE_INOF(); });
    if (!mZONE_INFO.Has(index))
        Debug::LogErrorFormat("해당 {0}번 존의 데이터가 존재하지 않습니다.", index);
    // A number without a row is logged above and still gets an initial ZONE_DATA. Do not keep the
    // reference over a reload, which replaces the rows.
    return mZONE_INFO.Get(index);
}

void S03_DATA_OBJECT::LOAD_ZONE_INOF() {
    Load(mZONE_INFO, {.name = "ZONE_INFO",
                      .width = 17,
                      .tooLow = "ZONE_INFO.csv Invalid index({0})!!",
                      .taken = "ZONE_INFO.csv index({0}) already have!!"});
}
