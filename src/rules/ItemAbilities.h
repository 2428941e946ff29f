#pragma once

#include "engine/Engine.h"

#include <vector>

enum class E_STAT_TYPE : int32_t;
struct ITEM_FACTOR;

/// Kinds and values of item abilities.
namespace UtilitySetting {

// What an item can do is shown in rows, one for each kind of ability. These list the kinds in the rows' order;
// sockets may be missing.

using Abilities = std::vector<E_STAT_TYPE>;
void FindValidAbilitiesIndex(Abilities& abilities, int32_t currItemIndex, int32_t improve, bool showSin3Oprion,
                             int32_t mSocket4);
/// With those of its jewels, and of one that could be added; 0 for none.
void FindValidAbilitiesIndex_WithJewel(Abilities& abilities, const ITEM_FACTOR& itemFactor, int32_t addJewelId);
void FindValidAbilitiesIndexForPet(Abilities& abilities, const ITEM_FACTOR& itemInfo,
                                   const Array<int32_t>& jewelSocketInfo);
/// Adds what a pet's jewel has in its own sockets.
void FindValidAddAbilitiesIndex_withPetJewel(Abilities& abilities, int32_t currItemIndex,
                                             const Array<int32_t>& mSocket);
/// The one kind that a jewel raises.
E_STAT_TYPE GetFindJewelStat(int32_t jewelIndex);
// -1 for kinds that have no value there
int32_t FindValidAbilitiesValue(E_STAT_TYPE type, int32_t currItemIndex, const Array<int32_t>& mSockets);
float FindValidAbilitiesValue_Jewel(E_STAT_TYPE type, int32_t currItemIndex);
/// How many of its sockets take jewels.
int32_t GET_JEWEL_INSTALL_LIMIT(int32_t itemIndex);
/// Whether it is a cap that has its stats in its sockets.
bool Check_StatHaveCap(const ITEM_FACTOR& iteminfo);

/// The next tier of a third-step item, for the kinds of ability that announce one; as GET_..._SET_LEVEL.
int32_t NextTier(E_STAT_TYPE announcement, int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                 int32_t mSocket4);

} // namespace UtilitySetting
