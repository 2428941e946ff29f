/*
 * Lets the player choose a floor of a tower and asks the server to move there. Init takes the
 * tower's row, its price and its number of floors, and starts from the floor of the current zone.
 * The arrows change only Floor, and UpdateUI draws everything again from it. Price and target zone
 * are worked out from Floor whenever they are needed, so Floor is the one value that must be right
 * when the choice is confirmed.
 */
#include "ui/hud/UIDragonWarDungeon.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Towers.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIDragonWarDungeon, UISubPopupBase, CloseBtn, ConfirmBtn, BlockConfirmObj, LeftArrowBtn, RightArrowBtn,
         FloorLabel, SilverLabel, InventorySilverLabel, TitleLabel, DungeonNameLabel, OnClickLeftArrowBtn,
         OnClickRightArrowBtn, OnClickedConfirmBtn, OnClickedCloseBtn);

namespace {

// What sets one tower apart from another; the code below is shared.
struct Tower {
    int32_t title, name;
    int32_t cost;
    int32_t floors; // the row of contents that says how many there are
    int32_t before; // the zone below the first floor
};
// In the order of DUNGEON_KIND, which serves as the index. Each last value is one below the first
// floor's zone, so that adding floor 1 gives that zone itself.
constexpr Tower Towers[] = {{11775_text, 11776_text, FloorCosts[0], 307, SpecialZone::LanternHollow - 1},
                            {12159_text, 12161_text, FloorCosts[1], 308, SpecialZone::TowerOfBlades - 1}};
constexpr int32_t TopFloor = 15; // of the first tower, out of its row

// A negative kind turns into a huge number, so this one comparison covers both ends. Null stands
// for an unknown kind.
const Tower* TowerOf(DUNGEON_KIND kind) {
    return size_t(kind) < std::size(Towers) ? &Towers[size_t(kind)] : nullptr;
}

/// Servers may have a number of floors of their own.
int32_t FloorsHere(const CONTENTS_DATA& floors) {
    // The position of the server in the options is the position of its number of floors. With
    // options 7 and 9, server 9 gets scale 1; server 3 is not listed and gets scale 0, the same as
    // server 7.
    const auto own = std::ranges::find(floors.mOptions, Global().SelectRealServerNumber);
    return floors.GetScale(own == floors.mOptions.end() ? 0 : int32_t(own - floors.mOptions.begin()));
}

} // namespace

void UIDragonWarDungeon::Init(DUNGEON_KIND dungeonKind) {
    DungeonKind = dungeonKind;
    if (const Tower* tower = TowerOf(dungeonKind)) {
        SET_LABEL_FIXCOLOR(TitleLabel, VDStringTable::Get(tower->title));
        SET_LABEL_FIXCOLOR(DungeonNameLabel, VDStringTable::Get(tower->name));
        DefaultCost = tower->cost;
        MaxFloor = FloorsHere(Contents().GET_CONTENTS_DATA(tower->floors));
    } else {
        // Only logged: the cost and number of floors stay as they were, and the code below still
        // runs.
        engine::Log(engine::Format("there is no tower of kind {0}", int32_t(dungeonKind)));
    }
    // The zone decides whether the window stays, whatever kind was asked for.
    Floor = GetFloor(Global().mZONE_NUMBER);
    if (Floor == -1)
        Close();
    else
        UpdateUI();
}

int32_t UIDragonWarDungeon::GetFloor(int32_t zoneNumber) {
    return FloorOfTower(zoneNumber);
}

void UIDragonWarDungeon::UpdateUI() {
    // In a town the floor is 0, which is no target, so the first floor is offered there.
    Floor = std::max(Floor, 1);
    SET_LABEL_FIXCOLOR(FloorLabel, VDStringTable::Get(10527, Floor));
    ShowSilverCost(SilverLabel, GetWarpCost());
    ShowAmount(InventorySilverLabel, GET_CURRENT_AVATAR().mInventorySilverMoney);
    // Compared with the zone and not with the floor at opening. In a town GetFloor gives 0 while
    // Floor is at least 1, so the button stays available.
    const bool isHere = Floor == GetFloor(Global().mZONE_NUMBER);
    SET_ACTIVE_GAMEOBJECT(isHere, BlockConfirmObj);
    SET_ACTIVE_GAMEOBJECT(!isHere, ConfirmBtn);
    // Both arrows or neither: if one is missing, the other keeps its state.
    if (LeftArrowBtn && RightArrowBtn) {
        LeftArrowBtn->SetEnabled(Floor > 1);
        RightArrowBtn->SetEnabled(Floor < MaxFloor);
    }
}

// Counts from the zone where the player is now to the chosen floor, so the price changes with each
// step of the arrows.
int32_t UIDragonWarDungeon::GetWarpCost() const {
    return CostOfClimb(Global().mZONE_NUMBER, Floor, DefaultCost);
}

void UIDragonWarDungeon::OnClickLeftArrowBtn() {
    if (Floor > 1)
        --Floor;
    UpdateUI();
}

void UIDragonWarDungeon::OnClickRightArrowBtn() {
    // The limit is kept here too and does not rest on the arrow being disabled.
    if (Floor < MaxFloor)
        ++Floor;
    UpdateUI();
}

int32_t UIDragonWarDungeon::ZoneOfFloor() const {
    // Floor 15 of the first tower has a zone outside the row. Floor 3 follows the rule below:
    // LanternHollow - 1 + 3 is LanternHollow + 2.
    if (DungeonKind == DUNGEON_KIND::GAP_DUNGEON && Floor == TopFloor)
        return SpecialZone::TopOfHollow;
    const Tower* tower = TowerOf(DungeonKind);
    return tower ? tower->before + Floor : 0;
}

void UIDragonWarDungeon::OnClickedConfirmBtn() {
    constexpr int32_t ByNpc = 1;
    // Floor is 0 until Init has run and -1 where there is no tower.
    if (Floor < 1)
        return;
    if (!Check_HaveSilverCoin(GetWarpCost()))
        return Global().SHOW_MESSAGE_1(10528);
    // Silver was checked first, so a player short of both silver and level is told about the
    // silver.
    const int32_t zone = ZoneOfFloor();
    if (GET_CURRENT_AVATAR().mLevel < Data().GetZoneData(zone).mMinLevel)
        return Global().SHOW_MESSAGE_1(10022);
    Network().T_ZONE_1(ZoneMove::ThroughPortal, zone, ByNpc);
}

// The number is cast unchecked, since Init copes with a kind that has no tower.
void UIController::SetActiveDragonWarDungeonPopup(int32_t dungeonKind) {
    if (const auto dungeon = MakeScreen<UIDragonWarDungeon>("UI_DragonWarDungeonPopup", Object()))
        dungeon->Init(DUNGEON_KIND(dungeonKind));
}
