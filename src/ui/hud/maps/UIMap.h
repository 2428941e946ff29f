#pragma once

#include "ui/framework/UIObj.h"
#include "ui/hud/maps/ZoneMap.h"

#include <string>
#include <vector>

class WorldMapPortal;

/// The large map of the zone, with the own character, the ways out and the party. A button turns it over: the world map
/// on its back takes the player to other zones.
class UIMap : public UIObj {
public:
    Ref<Label> MapNameLabel;
    Ref<SceneObject> MiniMapObj;            // the zone's side
    Ref<Picture> MiniMapTexture;            // its size is the scale
    Array<Ref<Sprite>> PointSpr;            // the own character first, then the ways out
    Ref<Sprite> LookAtPoint;                // where the camera looks
    Array<Ref<Sprite>> partyMemberPointSpr; // by their places in the party
    Ref<WorldMapPortal> WorldMapInfo;
    Ref<Picture> nowBarrierTexture, nextBarrierTexture;
    Ref<SceneObject> bgBarrierObject, WorldMapButton;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    // The circles that close in on a battle field; the last value is a circle's diameter.

    void UpdateNowBarrierSize(const Vec3& pos, float radius);
    void UpdateNextBarrierSize(const Vec3& pos, float radius);

    /// Where a member of the party is. The third value holds both tribe values and the level.
    void OnServer_PartyMemberInfo(const std::string& partyName, const std::string& memberName, const Vec3& info,
                                  int32_t zoneNumber, const Vec3& pos);
    void OnServer_BattleFieldModePartyMemberInfo(const std::string& name, const Vec3& pos);

    void OnClickActiveWorldMap();
    void OnClickBackBtn();
    void OnClickCloseButton();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override { UpdateMyPos(); }
    void Hidden() override;

    void initialize();
    void setPoint();
    void UpdateMyPos();
    void reset();
    void resetPos();
    void ShowBattleField();
    void ShowBattleFieldParty();
    int32_t SetActivePos_Icon(const std::string& name);
    int32_t SetActivePos_Icon_BattleFieldPartyMode(const std::string& name);
    void ShowMember(int32_t index, bool on);
    void PlaceMember(int32_t index, const Vec3& pos);

    ZoneMap map;
    std::vector<int32_t> portalPos; // the kinds of the marked ways out
};
