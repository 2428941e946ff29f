#pragma once

#include "engine/Engine.h"

#include <map>
#include <vector>

class UIMapDescription;
class UIWorldMapButton;
struct ZONE_DATA;

/// One of the two world maps, for normal servers and for others.
struct MapObjectLinkInfo {
    Ref<SceneObject> WorldMapObject, MyPoint;
    Ref<Picture> WorldTotalMap;
    Array<Ref<SceneObject>> MapPages, MapCovers;

    static void Describe(Description& d);
};

/// The world map, on the back of the zone's: pages with a button a zone. A child "grp_map" of each page holds them.
class WorldMapPortal : public Component {
public:
    Array<MapObjectLinkInfo> MapObjectLink; // the map for normal servers first; the other one is destroyed
    Ref<UIMapDescription> WorldMapPortalInfo;
    Ref<SceneObject> MyPoint; // marks the own zone
    Ref<Picture> WorldTotalMap;
    Array<Ref<SceneObject>> MapPages;
    Array<Ref<SceneObject>> MapCovers; // over the other tribes' lands
    Ref<SceneObject> pageIndicator;
    Ref<Sprite> PrevButton, NextButton;
    Ref<Label> IndicatorText;
    Ref<UIWorldMapButton> currentWorlMapButton; // the chosen zone
    int32_t CurrentMapPage = 0;                 // from 0

    /// Hides everything.
    void Initialize() { Reset(); }
    void Reset();
    /// Opens at the zone where the character is.
    void SetActive(bool isActive);
    void SetPage(int32_t page);
    /// Chooses a zone that is open.
    void SetZoneInfo(const ZONE_DATA& zone);

    void OnClickZone(const Ref<SceneObject>& sender);
    void OnClickPrevPage();
    void OnClickNextPage();
    void OnClickExit();

    static void Describe(Description& d);

private:
    void Created() override;

    void TakeLayout();
    void SetWorldMaps();
    Ref<UIWorldMapButton> ButtonOf(int32_t page, int32_t zone) const;
    int32_t GetPage(int32_t zoneIndex) const;
    void MyZonePostion(const UIWorldMapButton& button, int32_t zoneIndex);
    void limitTribeMapCover();

    std::vector<std::map<int32_t, Ref<UIWorldMapButton>>> DicMapButton; // by page and zone
};
