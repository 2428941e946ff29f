#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// What the screens share while the program runs. Scene changes leave it as it is.
namespace UtilitySetting {

inline int32_t PREV_USE_ITEM_INDEX = -1;   // the inventory item used last
extern ITEM_FACTOR PREV_CHANGE_EQUIP_ITEM; // the equipment taken off or replaced last
inline std::string id, pw;                 // as entered to sign in; the id begins the names of stored settings
inline bool IsNetWorkSocketNull = false;   // the connection was lost in play, and the title has yet to say so

// Names of stored settings

constexpr const char* bundleVersion = "bundleVersion";
constexpr const char* SHOPNEW_PLAYERPREFS_NAME = "ShopNew1";
constexpr const char* UPDATE_FIRST_CONNENT_NEWMARK = "UpdateFirstConnentNewMark";
constexpr const char* INSTALL_FIRST_LOGIN = "InstallFirstLogin";

constexpr bool IS_RELEASE_VER = false;

} // namespace UtilitySetting
