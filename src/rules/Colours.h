#pragma once

#include "engine/Engine.h"

/// Colours of messages and other texts.
namespace Colours {

constexpr Color White{1, 1, 1}, Grey{0.5f, 0.5f, 0.5f}, Black{0, 0, 0};
constexpr Color Red{1, 107 / 255.f, 92 / 255.f}, Yellow{1, 235 / 255.f, 4 / 255.f}, Cyan{0, 1, 1};
// Of numbers that a change would raise or lower
constexpr Color Rise{86 / 255.f, 1, 126 / 255.f}, Fall{1, 73 / 255.f, 73 / 255.f};

} // namespace Colours

/// Colours of texts and names.
namespace UtilitySetting {

// Colours in texts

constexpr const char* TRIBE_HEX_COLOR_J = "6FB1FF";
constexpr const char* TRIBE_HEX_COLOR_S = "B79BFF";
constexpr const char* TRIBE_HEX_COLOR_M = "FF8C7E";
constexpr const char* TRIBE_HEX_COLOR_V = "C9D2E4";
constexpr const char* CHAT_NORMAL_CLOLOR = "FFFFFFFF";
constexpr const char* CHAT_PARTY_CLOLOR = "41E2FFFF";
constexpr const char* CHAT_GUILD_CLOLOR = "9FFF74FF";
constexpr const char* CHAT_WISPER_CLOLOR = "FF5494FF";
constexpr const char* CHAT_SYSTEN_CLOLOR = "7884FFFF";
constexpr const char* CHAT_ALARM_CLOLOR = "FF3C3CFF";
constexpr const char* CHAT_TRADE_CLOLOR = "FFAD31FF";
constexpr const char* CHAT_TRIBE_CLOLOR = "D065FFFF";
constexpr const char* CHAT_ALLIENCE_CLOLOR = "2FBE46FF";
constexpr const char* CHAT_WARNING_CLOLOR = "FBFF00FF";

// Colours of names and levels

constexpr Color NameColor_Jung{111 / 255.f, 177 / 255.f, 1}; // the tribes' colours, as above
constexpr Color NameColor_Sa{183 / 255.f, 155 / 255.f, 1};
constexpr Color NameColor_Ma{1, 140 / 255.f, 126 / 255.f};
constexpr Color NameColor_Vagabond{201 / 255.f, 210 / 255.f, 228 / 255.f};
constexpr Color NameOutlineColor{0, 0, 0};
constexpr Color NameOutlineVagabondColor{1, 1, 1}; // over their heads, where their names are black
constexpr Color levelColor{137 / 255.f, 1, 147 / 255.f};

} // namespace UtilitySetting
