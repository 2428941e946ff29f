#pragma once

#include "ui/hud/maps/ZoneMap.h"

#include <vector>

class UIChannelState;
class UIMinimapEnemyPoint;

/// The small map in the corner: the zone around the own character, who stays in its middle, with the ways out and the
/// monsters near. Below it the player finds the zone's name and its channels. A touch opens the large map.
class UIInGameMiniMap : public Component {
public:
    Ref<Label> MapName, ChannelInfo, channelLabel;
    Ref<Picture> MiniMapTexture;    // the zone; its size is the scale
    Ref<Sprite> Point, PointLookAt; // the own character, and where the camera looks
    Array<Ref<Sprite>> portalPosIcon;
    Array<Ref<UIMinimapEnemyPoint>> enemeyPoint;
    Ref<Picture> nowBarrierTexture, nextBarrierTexture;
    Ref<SceneObject> bgBarrier; // behind the next circle
    Ref<TouchArea> WorldMapActiveBtnCollider;
    Ref<SceneObject> ChannelRootTransform, Obj_Channel; // the button, and the list that it opens
    Array<Ref<UIChannelState>> ChannelSet;              // the sixth is the peace channel
    Ref<Grid> channelGrid;

    void Initialize();
    /// For the zone that the player has entered.
    void ResetPosition(const Vec3& terrainSize);
    void Reset();
    void ResetChannel(); // closes the list
    void ResetChannelState();

    // The monsters around. A point belongs to a monster's place in its pool; with all points taken, no more show.

    bool GetEmptyEnemyPoint(int32_t enemyIndex); // whether the monster has one
    void SetActiveEnemyPoint(int32_t enemyIndex);
    void UpdateEnemyPoint(int32_t enemyIndex, const Vec3& enemyPos);
    void ResetEnemyPoint(int32_t enemyIndex);

    // The circles that close in on a battle field; the last value is a circle's diameter.

    void UpdateNowBarrierSize(const Vec3& pos, float radius);
    void UpdateNextBarrierSize(const Vec3& pos, float radius);

    void OnClickSelectChannel();
    void OnClickActiveWorldMap(); // opens the large map, or closes it

    static void Describe(Description& d);

private:
    struct Portal {
        Vec3 place; // on the picture
        int32_t kind;
    };

    void Shown() override;
    void Frame() override;
    void Hidden() override;

    void reset();
    void WriteNames();
    void setChannel();
    void ShowChannel(int32_t index, bool selectable);
    void resetPlayerPos();
    void setPortalIcons();
    void resetPortalPos();
    Vec3 HeldInSight(const Vec3& place) const;

    ZoneMap map;
    Vec3 currTerrainSize{0, 0, 0};
    Vec3 mapPos{0, 0, 0}; // of the picture
    Vec3 tPointPos{0, 0, 0};
    std::vector<Portal> portalPos; // as many as there are icons, at most
};
