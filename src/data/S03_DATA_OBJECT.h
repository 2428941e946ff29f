#pragma once

#include "data/Table.h"
#include "engine/scene/Component.h"

struct CONTENTS_DATA;
struct SHOP_GUERILLA_DATA;
struct ZONE_DATA;

enum class E_SERVER_TYPE : int32_t { NORMAL_SERVER = 1, EXTENSION_SERVER = 2 };

/// All game data, loaded from tables. Look-ups never fail: a missing row gives its initial state.
class S03_DATA_OBJECT : public engine::Component {
public:
    S03_DATA_OBJECT();
    ~S03_DATA_OBJECT() override;

    static S03_DATA_OBJECT& Instance();
    static void ExplicitInit() { Instance(); }

    // Loading. A table that is missing, or a cell that is no number where one must be, throws Failure: the
    // tables after it stay as they were. A repeated or impossible row number only ends its own table.

    /// What holds on every server; once the bundles are there.
    void LoadCommonCsvData();
    /// What the chosen server's kind plays by; after each login.
    void LoadCsvData();
    /// Everything anew, in the present language.
    void Setup();
    void Init();

    E_SERVER_TYPE mServerType = E_SERVER_TYPE::NORMAL_SERVER;
    E_SERVER_TYPE ServerType() const { return mServerType; }
    void SetServerType(E_SERVER_TYPE serverType) { mServerType = serverType; }

    // Contents switches, server names, levels and portals

    Table<CONTENTS_DATA> mCOMMON_INFO;          // the same for all servers
    Table<CONTENTS_DATA> mCONTENTS_ACTIVE_INFO; // of the chosen server's kind
    bool GET_CONTENTS_ACTIVE_DATA(int32_t key) const;
    const CONTENTS_DATA& GET_CONTENTS_DATA(int32_t key) const;
    const CONTENTS_DATA& GET_COMMON_INFO_DATA(int32_t key) const;
    void LOAD_COMMON_INFO_CSV();
    void LOAD_SERVER_NAME_FROM_CSV();
    void LOAD_LEVEL_INFO_FROM_CSV();
    void LOAD_TextAtlas();
    void LOAD_PORTAL_FROM_CSV();
    void LOAD_CONTENTS_ACTIVE_INFO_CSV();
    void OPEN_CONTENT_BOOL();

    // Zones

    Table<ZONE_DATA> mZONE_INFO;
    /// Loads the table when it has no zone yet.
    const ZONE_DATA& GetZoneData(int32_t index);
    void LOAD_ZONE_INOF();

    // Ban words

    void LOAD_BADLANGUAGE_FROM_CSV();

    // Quests and missions

    void LOAD_QUEST_INFO_FROM_CSV();
    void LOAD_DAILY_MISSION_INFO_FROM_CSV();
    void LOAD_DECLARE_MISSION_INFO_FROM_CSV();

    // Items

    void LOAD_ITEM_INFO_FROM_CSV();

    // Item sets and tiers

    void LOAD_ITEM_SET_INFO_CSV();

    // Item upgrades

    void LOAD_REINFORCE_INFO_CSV();
    void LOAD_MELT_INFO_CSV();
    void LOAD_EXCHANGE_INFO_CSV();
    void LOAD_ITEM_IMPROVE_TRANS_INFO_CSV();

    // Composing, enchanting, enhancing and earrings

    void LOAD_ITEM_COMPOSE_INFO_FORM_CSV();
    void LOAD_ITEM_ENCHANT_INFO_CSV();
    void LOAD_ITEM_ENHANCED_INFO_CSV();
    void LOAD_ITEM_EARRING_INFO_CSV();

    // Skills

    void LOAD_SKILL_INFO_FROM_CSV();
    void LOAD_SKILL_HIT_FRAME();
    void LOAD_ITEM_SKILL_OPTION_INFO_CSV();
    void LOAD_BOSS_SKILL_INFO_FROM_CSV();

    // NPCs, monsters, raids

    void LOAD_NPC_INFO_FROM_CSV();
    void LOAD_MONSTER_INFO_FROM_CSV();
    void LOAD_FIELD_RAID_DATA_CSV();
    void LOAD_DIALOG_INFO_FROM_CSV();

    // Shops

    Table<SHOP_GUERILLA_DATA> mSHOP_GUERILLA_DATA;
    void LOAD_SHOP_GUERILLA_INFO_CSV();
    void LOAD_GOLDSHOP_INFO_FROM_CSV();
    void LOAD_PACKAGE_INFO_FROM_CSV();
    void LOAD_GUILDSHOP_INFO_FROM_CSV();
    void LOAD_SHOP_CASTLE_INFO_FROM_CSV();
    void LOAD_SHOP_PRODUCT_INFO_CSV();

    // Market

    void LOAD_MARKET_INFO_CSV();

    // Gacha, recipes, production, teleports and exchange

    void LOAD_RECIPE_INFO_FROM_CSV();
    void LOAD_RECIPE_LIST_INFO_FROM_CSV();
    void LOAD_GACHA_T_NEWS_INFO_FROM_CSV();
    void LOAD_GACHA_INFO_FROM_CSV();
    void LOAD_GACHA_ITEM_INFO_FROM_CSV();
    void LOAD_ITEM_PRODUCT_INFO_FROM_CSV();
    void LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
    void LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
    void LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    void LOAD_ITEM_EXCHANGE_CSV();

    // Events, broadcasts, barriers and chat

    void LOAD_LVEVENT_INFO_FROM_CSV();
    void LOAD_RATE_LEVEL_TYPE_CSV();
    void LOAD_RATE_ZONE_TYPE_CSV();
    void BROADCAST_MESSAGE_INFO_FORM_CSV();
    void BARRIER_INFO_FORM_CSV();
    void LOAD_CHAT_INFO_FROM_CSV();

private:
    /// The rows of a table take the place of those before.
    template <class Rows> void Load(Rows& rows, const TableKind& kind) {
        rows = {};
        TableReader cells = Open(kind);
        if (cells.SkipHeader(kind.width))
            ReadRows(rows, cells, kind);
    }
    TableReader Open(const TableKind& kind) const;
};
