/*
 * Chooses by the zone type which question goes to AskFirst, which decides whether the deed runs at
 * once or after consent.
 */
#include "ui/framework/popups/LeadAway.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ZONE_DATA.h"
#include "ui/framework/popups/AskFirst.h"

void LeadAway(const std::string& title, const engine::Callback& deed) {
    const bool inRaid = Global().mZONE_DATA.mZoneType == E_ZONT_TYPE::Raid;
    AskFirst(title, inRaid ? VDStringTable::Get(990485) : "", deed);
}
