#pragma once

#include "engine/Engine.h"

struct ZONE_DATA;

/// What the world map tells of the chosen zone, with the way there and its price. Who has paid for the dungeons finds a
/// second button, for the zone's own one.
class UIMapDescription : public Component {
public:
    Ref<Picture> MapTexture;
    Ref<Label> LBDescTitle, LBDescription;
    /// For everybody, and for who has paid. Of the three objects one shows: the character is there, cannot go, or can.
    Ref<SceneObject> Grp_NormalButton, CurPosObj, ImpossibleObj, EnterBtn;
    Ref<SceneObject> Grp_PremiunmButton, CurPosObj_P, ImpossibleObj_P, EnterBtn_P;
    Ref<SceneObject> ImpossibleObj_Dungeon_Btn_P; // over the button to the paid dungeon
    Ref<Label> LBMapPointMoveCost, LBMapPointMoveCost_P;
    int32_t currZoneIndex = 0; // the described one
    int32_t moveCost = 0;      // in silver

    void SetDescription(const ZONE_DATA& zone);
    /// Describes the zone, or hides.
    void SetActive(bool isActive, int32_t zoneIndex);
    void Reset(); // hides
    /// From the present zone, for a character of that tribe; 0 where no way leads.
    int32_t getMoveCost(int32_t tTribe, int32_t destinationZoneIndex) const;

    void OnClickMoveZone();
    void OnClickMoveZone_P();

    static void Describe(Description& d);

private:
    static bool CheckRemainPremiumTime();
    void ShowWay(const ZONE_DATA& zone);
    void setCostLabel(int32_t cost);
};
