#pragma once

#include <cstdint>
#include <string>

enum class E_STAT_TYPE : int32_t;
struct ITEM_ENHANCED_INFO;
struct ITEM_FACTOR;

/// Whether an item can be upgraded.
namespace UtilitySetting {

/// Whether enhancing is meant for it at all.
bool CanImprove(const ITEM_FACTOR& item);
/// Above some improvement only with safe attempts left, or while the event runs.
bool CanBeEnhanced(const ITEM_FACTOR& item);
bool Check_CanCapUpgradeItem(const ITEM_FACTOR& iteminfo);
/// What the changed look of a cap adds.
int32_t GetCapAbility(const ITEM_FACTOR& item, E_STAT_TYPE stat);
int32_t GetCapSocketStat(const ITEM_FACTOR& item, int32_t index);     // the same of one socket
E_STAT_TYPE GetCapSocketKind(const ITEM_FACTOR& item, int32_t index); // and what that raises
bool Check_CanPetJewelUpgradeItem(const ITEM_FACTOR& itemInfo);
bool Check_CanPetJewelEquipableItem(int32_t itemIndex);
int32_t Get_RequireDragonBall(const ITEM_FACTOR& itemFactor);
bool Check_CanSinUpgradeItem(const ITEM_FACTOR& iteminfo);
bool CanGoUpATier(const ITEM_FACTOR& item); // by any of these rules
bool Check_CanTranscendenceItem(const ITEM_FACTOR& iteminfo, int32_t stoneIndex);
/// Whether it could be enhanced further then: some come with more from their last tier.
bool GrowsByTranscending(const ITEM_FACTOR& item);
bool EnableEnhance(int32_t itemIndex);
/// Why a piece can't be raised to the next of its line; empty when it can.
std::string WhyNotToRaise(int32_t item);
/// Whether two of it make a better one.
bool IsComposed(int32_t itemIndex);
/// Of an item's recipes the first has the type (3 when there is none), the last the data.
int32_t GetItemEnhancedType(int32_t itemIndex);
const ITEM_ENHANCED_INFO& GetItemEnhancedData(int32_t itemIndex);

/// Some costumes stay locked on extension servers until they have four options.
bool CheckLockByItemFactor(int32_t mIndex, const ITEM_FACTOR& itemFactor);

} // namespace UtilitySetting
