/*
 * Runs the world map: it picks the layout for the server type, indexes the zone buttons by page
 * and number, and moves between pages. SetActive opens the page of the present zone through
 * SetPage, which refreshes the buttons of that page and then chooses the character's own zone if
 * it has a button there. Clicks on zones and these refreshes meet in SetZoneInfo, which moves the
 * highlight and fills the description. CurrentMapPage is the state they share, and Created must
 * have built DicMapButton before a button can be found.
 */
#include "ui/hud/maps/WorldMapPortal.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Sides.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/maps/UIMapDescription.h"
#include "ui/hud/maps/UIWorldMapButton.h"

using namespace UtilitySetting;

DESCRIBE_RECORD(MapObjectLinkInfo, WorldMapObject, MyPoint, WorldTotalMap, MapPages, MapCovers);
DESCRIBE(WorldMapPortal, Component, MapObjectLink, WorldMapPortalInfo, MyPoint, WorldTotalMap, MapPages, MapCovers,
         pageIndicator, PrevButton, NextButton, IndicatorText, OnClickZone, OnClickPrevPage, OnClickNextPage,
         OnClickExit);

void WorldMapPortal::Created() {
    // The layout replaces MapPages, so it has to be taken before the buttons are collected from
    // the pages. Without exactly two layouts, the pages set on the component itself are used.
    if (MapObjectLink.Length() == 2)
        TakeLayout();
    // One map for each page, even if the page is null or has no "grp_map", so that an index into
    // DicMapButton matches the one into MapPages.
    DicMapButton.resize(MapPages.Length());
    for (int page = 0; page < MapPages.Length(); ++page)
        if (const Ref<SceneObject> zones = MapPages[page] ? MapPages[page]->Child("grp_map") : nullptr)
            for (const Ref<SceneObject>& zone : zones->Children())
                if (const Ref<UIWorldMapButton> button = zone->Get<UIWorldMapButton>())
                    DicMapButton[page][engine::ParseInt(zone->Name(), 0)] = button;
}

void WorldMapPortal::TakeLayout() {
    const int kept = Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER ? 0 : 1;
    const MapObjectLinkInfo& layout = MapObjectLink[kept];
    SET_ACTIVE_GAMEOBJECT(true, layout.WorldMapObject);
    // The index flips between the two: a normal server keeps 0 and destroys 1, others keep 1 and
    // destroy 0.
    Destroy(MapObjectLink[1 - kept].WorldMapObject);
    WorldTotalMap = layout.WorldTotalMap;
    MyPoint = layout.MyPoint;
    MapPages = layout.MapPages;
    MapCovers = layout.MapCovers;
}

void WorldMapPortal::Reset() {
    if (WorldMapPortalInfo)
        WorldMapPortalInfo->Reset();
    SET_ACTIVE_GAMEOBJECT(false, MyPoint);
    Object().SetActive(false);
}

void WorldMapPortal::SetActive(bool isActive) {
    constexpr int32_t Pages = 20;
    Object().SetActive(isActive);
    if (!isActive)
        return;
    // OnClickExit hides the description alone, so opening the map has to bring it back.
    SET_ACTIVE_GAMEOBJECT(true, WorldMapPortalInfo);
    SetPage(Global().mZONE_DATA.GetMapPageIndex());
    SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(Pages), pageIndicator);
}

// Pages

void WorldMapPortal::SetPage(int32_t page) {
    constexpr float Dimmed = 0.5f;
    // Without pages the last index would be -1, and std::clamp must not get an upper limit below
    // the lower one. With five pages, a request for page 7 ends at index 4 and reads "5/5".
    const int32_t last = std::max(MapPages.Length() - 1, 0);
    CurrentMapPage = std::clamp(page, 0, last);
    if (PrevButton)
        PrevButton->SetAlpha(CurrentMapPage == 0 ? Dimmed : 1);
    if (NextButton)
        NextButton->SetAlpha(CurrentMapPage < last ? 1 : Dimmed);
    SET_LABEL_FIXCOLOR(IndicatorText, engine::Format("{0}/{1}", CurrentMapPage + 1, MapPages.Length()));
    // Reads CurrentMapPage, which therefore has to be set by now.
    SetWorldMaps();
    for (int i = 0; i < MapPages.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(i == CurrentMapPage, MapPages[i]);
}

void WorldMapPortal::SetWorldMaps() {
    if (CurrentMapPage < int32_t(DicMapButton.size()))
        for (const auto& [zone, button] : DicMapButton[CurrentMapPage])
            button->Init();
    const int32_t own = Global().mZONE_DATA.GetWorldMapZoneIndex();
    if (const Ref<UIWorldMapButton> button = ButtonOf(CurrentMapPage, own)) {
        MyZonePostion(*button, own);
        SetZoneInfo(button->Zone());
    }
    limitTribeMapCover();
}

// Only the upper end of the page is checked, so the page must not be negative; the callers pass
// the clamped CurrentMapPage or a counter from 0. Gives null if the page lacks the zone.
Ref<UIWorldMapButton> WorldMapPortal::ButtonOf(int32_t page, int32_t zone) const {
    if (page >= int32_t(DicMapButton.size()))
        return {};
    const auto found = DicMapButton[page].find(zone);
    return found == DicMapButton[page].end() ? nullptr : found->second;
}

int32_t WorldMapPortal::GetPage(int32_t zoneIndex) const {
    for (int32_t page = 0; page < int32_t(DicMapButton.size()); ++page)
        if (ButtonOf(page, zoneIndex))
            return page;
    // Page 0 is also the answer for a zone without a button, so it does not prove that the zone is
    // there.
    return 0;
}

void WorldMapPortal::MyZonePostion(const UIWorldMapButton& button, int32_t zoneIndex) {
    constexpr Vec3 OverName{0, 30, 0};
    if (!MyPoint || !button._Name)
        return;
    MyPoint->Attach(button._Name->Object(), OverName);
    // The caller has already found the button on this page, so this hides the marker only if an
    // earlier page holds the same zone too.
    MyPoint->SetActive(GetPage(zoneIndex) == CurrentMapPage);
}

void WorldMapPortal::limitTribeMapCover() {
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look();
    // Covers count from 0 and tribes from 1: for tribe 2, the cover at index 1 is hidden and the
    // others are shown.
    for (int i = 0; i < MapCovers.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(tribe != i + 1, MapCovers[i]);
}

void WorldMapPortal::OnClickPrevPage() {
    if (CurrentMapPage > 0)
        SetPage(CurrentMapPage - 1);
}

void WorldMapPortal::OnClickNextPage() {
    if (CurrentMapPage < MapPages.Length() - 1)
        SetPage(CurrentMapPage + 1);
}

// Zones

void WorldMapPortal::OnClickZone(const Ref<SceneObject>& sender) {
    const ZONE_DATA& zone = Data().GetZoneData(engine::ParseInt(sender->Name(), 0));
    if (!zone.IsMyTribeZone())
        return Global().SHOW_MESSAGE_1(994207);
    SetZoneInfo(zone);
}

void WorldMapPortal::SetZoneInfo(const ZONE_DATA& zone) {
    // Both early returns leave the former choice, its highlight and its description in place.
    if (!zone.mActiveZone)
        return;
    if (zone.mIndex == SpecialZone::DragonPlain && zone.mZoneType == E_ZONT_TYPE::Yong_Pog_Jin &&
        IsDragonPlainContested())
        return Global().SHOW_MESSAGE_1(10827);
    if (currentWorlMapButton)
        currentWorlMapButton->SetCover(false);
    // The search covers the current page only. For a zone that lies elsewhere no button is
    // highlighted, yet the description is still filled.
    currentWorlMapButton = ButtonOf(CurrentMapPage, zone.mIndex);
    if (currentWorlMapButton)
        currentWorlMapButton->SetCover(true);
    if (WorldMapPortalInfo)
        WorldMapPortalInfo->SetDescription(zone);
}

void WorldMapPortal::OnClickExit() {
    SET_ACTIVE_GAMEOBJECT(false, WorldMapPortalInfo);
}
