/*
 * Numbers a battle field's states; 4 is left out, END is 6.
 */
#pragma once

#include <cstdint>

enum class E_BATTLE_FIELD_STATE : int32_t { NONE, ENTER_POSSIBLE, ENTER_END, CANCEL, START = 5, END };
