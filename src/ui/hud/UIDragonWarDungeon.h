#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// The towers of many floors.
enum class DUNGEON_KIND : int32_t { GAP_DUNGEON, KYUNG_DUNGEON };

/// Takes the player from a tower's town, or from one of its floors, to another floor. It ends where there is no tower.
class UIDragonWarDungeon : public UISubPopupBase {
public:
    DUNGEON_KIND DungeonKind = DUNGEON_KIND::GAP_DUNGEON;
    Ref<Button> CloseBtn, ConfirmBtn, LeftArrowBtn, RightArrowBtn;
    Ref<SceneObject> BlockConfirmObj; // in place of the button on the floor where the player is
    Ref<Label> FloorLabel, SilverLabel, InventorySilverLabel, TitleLabel, DungeonNameLabel;
    int32_t Floor = 0; // the chosen one
    int32_t MaxFloor = 15;
    int32_t DefaultCost = 100000; // a floor

    void Init(DUNGEON_KIND dungeonKind);
    /// 0 in a town, -1 where there is no tower.
    static int32_t GetFloor(int32_t zoneNumber);
    int32_t GetWarpCost() const;

    void OnClickLeftArrowBtn();
    void OnClickRightArrowBtn();
    void OnClickedConfirmBtn();
    void OnClickedCloseBtn() { Close(); }

    static void Describe(Description& d);

private:
    void UpdateUI();
    int32_t ZoneOfFloor() const;
};
