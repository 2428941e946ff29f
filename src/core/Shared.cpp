/*
 * Defines the shared equipment record here, where its type is complete.
 */
#include "core/Shared.h"

#include "records/CopyOf.h"
#include "records/ITEM_FACTOR.h"

ITEM_FACTOR UtilitySetting::PREV_CHANGE_EQUIP_ITEM = Fresh<ITEM_FACTOR>();
