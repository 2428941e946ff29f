#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// What the screens share while the program runs. Scene changes leave it as it is.
namespace UtilitySetting {

extern ITEM_FACTOR PREV_CHANGE_EQUIP_ITEM; // the equipment taken off or replaced last
inline std::string id, pw;                 // as entered to sign in; the id begins the names of stored settings

// Why the player is back at the title, which says it once. A notice of the scene that he leaves would go with it.
inline bool IsNetWorkSocketNull = false; // the connection was lost in play
inline int32_t TitleReason = 0;          // or else this text

// Names of stored settings

constexpr const char* bundleVersion = "bundleVersion";
constexpr const char* SHOPNEW_PLAYERPREFS_NAME = "ShopNew1";
constexpr const char* UPDATE_FIRST_CONNENT_NEWMARK = "UpdateFirstConnentNewMark";
constexpr const char* INSTALL_FIRST_LOGIN = "InstallFirstLogin";

constexpr bool IS_RELEASE_VER = false;

} // namespace UtilitySetting
