#pragma once

#include "ui/framework/UIObj.h"

/// Leads to the castles, to those that the player may enter now.
class UISiegeZoneEnterPopup : public UIObj {
public:
    Array<Ref<SceneObject>> obj_dimmedArray; // from the layout, over each castle that is closed to the player
    int32_t CastleNum = 0;                   // from 0 on
    int32_t npcIndex = 0;

    void Initialize(int32_t depth) override;
    using UIObj::ActivateUI;
    void ActivateUI(int32_t npc); // 1 when an NPC opens it
    void setActiveDimmed(bool enterTime, int32_t zoneNum);
    /// The button's name holds the castle's number.
    void OnClickCastle(Ref<SceneObject> button);
    /// Tells the player why not.
    bool check_CanMove(int32_t zoneNum) const;
    void OnClickCloseButton();

    static void Describe(Description& d);
};
