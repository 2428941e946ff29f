#pragma once

#include <cstdint>

/// The own character's fights, channel changes and movement.
namespace UtilitySetting {

inline bool AVATAR_IS_BATTLE_STATE = false;               // the own character has hit or was hit lately
inline float BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0; // seconds of it so far
inline float DELTA_CHANNEL_CHANGE_T = 0;                  // seconds until the channel may change again
inline bool USE_HOSIN_SKILL_DELAY_T_INITIATE = false;     // the guardian skill cools down
inline float LIMIT_HOSIN_USE_DELAY_T = 60;                // for so many seconds
inline float DELTA_HOSIN_USE_T = 0;                       // of which these have passed
inline float HOSIN_UI_AMOUNT = 0;                         // the shade that is left on its button

/// What the server says of a hit.
struct HitKind {
    enum : int32_t {
        Missed,
        Plain,
        Critical,
        Locks, // the target
        Frees, // its skills
        PlainShot,
        CriticalShot,
    };
    static constexpr bool IsCritical(int32_t kind) { return kind == Critical || kind == CriticalShot; }
    static constexpr bool IsShot(int32_t kind) { return kind == PlainShot || kind == CriticalShot; }
    static constexpr bool HasNumber(int32_t kind) { return kind == Plain || kind == Critical || IsShot(kind); }
};

// Fights, channels and movement. Times are seconds, SQ stands for a squared distance.

constexpr float GLOBAL_DELTA_T = 1; // how fast the timers of screens and actors run
constexpr float BATTLE_STATE_CHANNEL_MOVE_DELAY_T = 5;
constexpr float LIMIT_CHANNEL_CHNANGE_DELTAY_T = 60;
constexpr int32_t LIMIT_CHANNEL_DEVIDE_CONST = 5;
constexpr int32_t RECOMMAND_SERVER_USER_CNT = 1000;
constexpr float BATTLE_AUTO_COMBAT_DELAY = 0.5f;
constexpr float LJUMP_COOLTIME = 10;
constexpr float LIMIT_HOSIN_USE_DEFAULT_DELAY_T = 60;
constexpr float LIMIT_HOSIN_USE_3SIN_1DRAGON_DELAY_T = 45;
constexpr float LIMIT_HOSIN_USE_3SIN_2DRAGON_DELAY_T = 30;
constexpr float OBJ_SHADOW_DIST_TH_SQ = 400;
constexpr float MAX_DISTANCE_SHOW_ENABLE_REACH_SQ = 225;
constexpr float MAX_PICKING_MENU_LIMIT_DISTANCE = 50;
constexpr int32_t MAX_MONSTER_UIINFO_RENDER_CNT = 10;
constexpr int32_t MAX_BATTLE_HUD_CNT = 5; // of each pool of battle effects; twice that of numbers

} // namespace UtilitySetting
