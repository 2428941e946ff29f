#pragma once

#include <cstdint>

/// What kind of place a zone is.
enum class E_ZONT_TYPE : int32_t {
    None = 0,
    Field = 1,
    Dungeon = 2,
    Paid_Dungeon = 3,
    Raid = 4,
    Yong_Pog_Jin = 5,
    Gyu_Hwan_Noe_Og = 6,
    Hyeol_Geom_Ma_Og = 7,
    Yeong_Lim_Bi_Su = 8,
    Forces_War = 9,
    Siege_Warfare = 10,
    Event = 11,
    Battle_Field = 12,
};
