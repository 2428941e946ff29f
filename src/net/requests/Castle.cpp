#include "net/Request.h"

using wire::Put;

int32_t S02_NETWORK_OBJECT::T_CASTLE_COSTUME_STATE(int32_t tState) {
    return Send({.name = "T_CASTLE_COSTUME_STATE",
                 .id = 100,
                 .answer = 166,
                 .refusesWhile = P | I,
                 .sets = I,
                 .waits = Waits::Newest},
                tState);
}

int32_t S02_NETWORK_OBJECT::T_CASTLE_COSTUME_VIEW_STATE(int32_t tState) {
    return Send({.name = "T_CASTLE_COSTUME_VIEW_STATE", .id = 101, .answer = 168, .refusesWhile = P | I, .sets = I},
                tState);
}

int32_t S02_NETWORK_OBJECT::T_CASTLE_OPEN_PRISON() {
    return Send({.name = "T_CASTLE_OPEN_PRISON", .id = 102, .answer = 170, .refusesWhile = P | I, .sets = I});
}

// The gate goes first on the wire, then the state wanted for it; both are plain numbers, so
// swapped arguments would still compile.
int32_t S02_NETWORK_OBJECT::T_CASTLE_OPEN_GATE(int32_t tGate, int32_t tState) {
    return Send({.name = "T_CASTLE_OPEN_GATE", .id = 103, .answer = 171, .refusesWhile = P | I, .sets = I}, tGate,
                tState);
}

int32_t S02_NETWORK_OBJECT::T_CASTLE_OUTSIDE() {
    return Send({.name = "T_CASTLE_OUTSIDE", .id = 104, .answer = 172, .refusesWhile = P | I, .sets = I});
}

int32_t S02_NETWORK_OBJECT::T_CASTLE_OCCUPY() {
    return Send({.name = "T_CASTLE_OCCUPY",
                 .id = 106,
                 .answer = 175,
                 .refusesWhile = P | I,
                 .sets = I,
                 .waits = Waits::Newest});
}

int32_t S02_NETWORK_OBJECT::T_CASTLE_FIX() {
    return Send({.name = "T_CASTLE_FIX", .id = 107, .answer = 176, .refusesWhile = P | I, .sets = I});
}

// The name takes 21 bytes whatever its length: five bytes of text are followed by 16 zeros, and a
// name of 21 or more is cut there and has no closing zero.
int32_t S02_NETWORK_OBJECT::T_GUILD_GOLD_BOX(std::string_view tAvatarName, int32_t tGoldBoxSize) {
    return Send({.name = "T_GUILD_GOLD_BOX", .id = 108, .answer = 178, .refusesWhile = P, .sets = P},
                Put(tAvatarName, 21), tGoldBoxSize);
}
