/*
 * Lets the player choose a destination from a list or on a zone's map, and travel there for gold.
 * Init reads the table, then builds rows and map points from it, then shows the first page. List
 * and map share m_nSelected, the chosen point's index, and each choice redraws both through
 * Select. OnClickedMove checks the choice and asks for consent; OnClickOk checks again and sends
 * the request.
 */
#include "ui/contents/server_field/UIServerFieldSelectPopup.h"

#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/WrappingRows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/LevelTexts.h"
#include "ui/contents/server_field/UIServerFieldSelectItem.h"
#include "ui/contents/server_field/UIServerFieldSelectMapPoint.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/maps/ZoneMap.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIServerFieldSelectPopup, UISubPopupBase, m_Scrollview, m_WrapContent, m_objItem, m_objMapPoint,
         m_objLeftButton, m_objRightButton, m_mapTexture, OnClickScrollItem, OnClickMapPoint, OnClickMapLeft,
         OnClickMapRight, OnClickedMove, OnClickedCloseBtn);

namespace {

constexpr int32_t PointsPerPage = 3, MostRows = 6;

// Points count from 1 and pages from 0: points 1 to 3 are on page 0, point 4 is on page 1.
int32_t PageOf(int32_t point) {
    return (point - 1) / PointsPerPage;
}

} // namespace

void UIServerFieldSelectPopup::Init() {
    // Everything below works from the arrays made here. The selection follows before the rows are
    // set up, so that they can mark it, and ShowPage comes last because it needs the map points.
    InitData();
    if (m_nTotalCount > 0)
        m_nSelected = m_arrItemInfo[0].mIndex;
    InitScrollView();
    InitMapPoint();
    ShowPage(0);
}

void UIServerFieldSelectPopup::InitData() {
    // The height of one row, by which OnClickMapPoint scrolls the list.
    if (const Ref<Sprite> ground = m_objItem ? m_objItem->GetBelow<Sprite>() : nullptr)
        m_fItemHeight = float(ground->Height());
    Data().LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    const auto& table = Data().GET_SERVER_FIELD_TELEPORT_INFO();
    m_nTotalCount = int32_t(table.Size());
    m_arrItemInfo = Array<SERVER_FIELD_TELEPORT_INFO>(m_nTotalCount);
    std::vector<int32_t> zones;
    for (int32_t place = 0; place < m_nTotalCount; ++place) {
        // The table is read by keys from 1 without gaps, so place 0 holds key 1.
        m_arrItemInfo[place] = table.Get(place + 1);
        // Each zone is kept once, in the order of its first point: zones 5, 5, 5, 7 become 5, 7.
        // The position in this array is the page number.
        if (const int32_t zone = m_arrItemInfo[place].mZone; std::ranges::count(zones, zone) == 0)
            zones.push_back(zone);
    }
    m_arrZoneIndex = Array<int32_t>(int(zones.size()));
    std::ranges::copy(zones, m_arrZoneIndex.begin());
}

// The list

void UIServerFieldSelectPopup::InitScrollView() {
    if (!m_objItem || !m_WrapContent)
        return;
    // The template counts as a row: nine destinations need five copies for six rows, and one
    // destination needs none. The same rows are used again while scrolling.
    for (int32_t row = 1; row < std::min(m_nTotalCount, MostRows); ++row)
        Copy(*m_objItem, m_objItem->Parent());
    // Nine destinations have the row indices 0 down to -8.
    m_WrapContent->lowest = 1 - m_nTotalCount;
    m_WrapContent->fill = [this](SceneObject& row, int, int index) { UpdateItem(row, index); };
    m_WrapContent->SortByName();
}

void UIServerFieldSelectPopup::UpdateItem(SceneObject& row, int32_t nRealIndex) {
    // Indices fall as the list goes down, so -2 is place 2.
    const int32_t place = -nRealIndex;
    const bool exists = place >= 0 && place < m_nTotalCount;
    // A row that was hidden for an index outside the list must appear again when it is used for
    // one inside.
    row.SetActive(exists);
    const Ref<UIServerFieldSelectItem> item = row.Get<UIServerFieldSelectItem>();
    if (!exists || !item)
        return;
    item->SetData(m_arrItemInfo[place]);
    item->SetSelected(item->GetIndex() == m_nSelected);
}

void UIServerFieldSelectPopup::Select(int32_t point) {
    m_nSelected = point;
    // Filling the rows again marks the new choice and also clears the mark on the old one.
    if (m_WrapContent)
        m_WrapContent->WrapAgain();
    MapPointVisible();
}

void UIServerFieldSelectPopup::OnClickScrollItem(const Ref<UIServerFieldSelectItem>& item) {
    // Index 0 means that nothing is chosen, so a row without data cannot be selected.
    if (!item || item->GetIndex() == 0)
        return;
    Select(item->GetIndex());
    // The map turns to the page of the chosen point, which may lie in another zone.
    ShowPage(PageOf(m_nSelected));
}

// The map

void UIServerFieldSelectPopup::InitMapPoint() {
    // Sized even when there is no template; the places then stay null, and MapPointVisible passes
    // over them.
    m_arrMapPoint = Array<Ref<UIServerFieldSelectMapPoint>>(m_nTotalCount);
    for (int32_t place = 0; m_objMapPoint && place < m_nTotalCount; ++place) {
        const SERVER_FIELD_TELEPORT_INFO& info = m_arrItemInfo[place];
        // The template itself serves as the first point, and the others are copies beside it.
        SceneObject& point = place == 0 ? *m_objMapPoint : Copy(*m_objMapPoint, m_objMapPoint->Parent());
        // Each point is placed by its own zone, not by the one on show, so turning a page need not
        // move it.
        point.SetPosition(GetMapPointPosition(info.mZone, info.mPosX, info.mPosZ));
        if ((m_arrMapPoint[place] = point.Get<UIServerFieldSelectMapPoint>()))
            m_arrMapPoint[place]->SetData(info);
    }
}

// The ground plane is x and z: fPosY receives the record's mPosZ and goes into the third
// coordinate, with the height left at 0.
Vec3 UIServerFieldSelectPopup::GetMapPointPosition(int32_t zoneNumber, float fPosX, float fPosY) const {
    const ZONE_DATA& zone = Data().GetZoneData(zoneNumber);
    ZoneMap map;
    map.Fit(m_mapTexture, zone.mTerrainSize);
    map.correctionPos = zone.mMapCorrectionPos;
    return map.Place({fPosX, 0, fPosY});
}

/// The table has three points a zone, in order. Where it does not, the map stays on the nearest page.
void UIServerFieldSelectPopup::ShowPage(int32_t page) {
    // With three zones, page 5 becomes 2 and page -1 becomes 0. With none, the result is 0 and the
    // check below skips the texture.
    m_nCurrentZoneIndex = std::clamp(page, 0, std::max(m_arrZoneIndex.Length() - 1, 0));
    if (m_mapTexture && m_nCurrentZoneIndex < m_arrZoneIndex.Length())
        m_mapTexture->SetTexture(Data().GetZoneData(m_arrZoneIndex[m_nCurrentZoneIndex]).GetMapTexture());
    ButtonVisible();
    MapPointVisible();
}

void UIServerFieldSelectPopup::ButtonVisible() {
    const int32_t last = m_arrZoneIndex.Length() - 1;
    SET_ACTIVE_GAMEOBJECT(m_nCurrentZoneIndex > 0, m_objLeftButton);
    SET_ACTIVE_GAMEOBJECT(m_nCurrentZoneIndex == 0 || m_nCurrentZoneIndex < last, m_objRightButton);
}

void UIServerFieldSelectPopup::MapPointVisible() {
    for (int32_t place = 0; place < m_arrMapPoint.Length(); ++place)
        if (const Ref<UIServerFieldSelectMapPoint>& point = m_arrMapPoint[place]) {
            // Places 0 to 2 belong to page 0 and places 3 to 5 to page 1, so the points must lie
            // in the table in the order of the pages.
            point->Object().SetActive(place / PointsPerPage == m_nCurrentZoneIndex);
            point->SetSelected(point->GetIndex() == m_nSelected);
        }
}

void UIServerFieldSelectPopup::OnClickMapPoint(const Ref<UIServerFieldSelectMapPoint>& mapPoint) {
    if (!mapPoint || mapPoint->GetIndex() == 0)
        return;
    if (m_Scrollview) { // brings its row into view, as far as the list goes
        // Move is counted from the start of the list, hence the reset: point 4 moves it by three
        // row heights. For the last points that would go too far, which HoldWithinBounds corrects.
        m_Scrollview->ResetToStart();
        m_Scrollview->Move({0, m_fItemHeight * float(mapPoint->GetIndex() - 1)});
        m_Scrollview->HoldWithinBounds();
    }
    // No page is turned, since only points of the page on show are active.
    Select(mapPoint->GetIndex());
}

void UIServerFieldSelectPopup::OnClickMapLeft() {
    // ShowPage holds the number within the pages, so neither arrow has to check it.
    ShowPage(m_nCurrentZoneIndex - 1);
}

void UIServerFieldSelectPopup::OnClickMapRight() {
    ShowPage(m_nCurrentZoneIndex + 1);
}

// The way there

const SERVER_FIELD_TELEPORT_INFO* UIServerFieldSelectPopup::Chosen() const {
    const auto found = std::ranges::find(m_arrItemInfo, m_nSelected, &SERVER_FIELD_TELEPORT_INFO::mIndex);
    return m_nSelected != 0 && found != m_arrItemInfo.end() ? found : nullptr;
}

bool UIServerFieldSelectPopup::CanGo() const {
    const SERVER_FIELD_TELEPORT_INFO* point = Chosen();
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The zone's lowest level is itself enough: 50 admits a character of level 50. Level is
    // checked before gold, so who lacks both is told of the level. Without a point the level is 0
    // and the next branch refuses, so true also means that Chosen is not null.
    const int32_t level = point ? Data().GetZoneData(point->mZone).mMinLevel : 0;
    if (own.mLevel < level)
        Global().SHOW_MESSAGE_1(12520, GetLevelText(level));
    else if (!point || !AVATAR_EXTENSIONS::Check_EnoughGold(own, point->mGold))
        Global().SHOW_MESSAGE_1(10633);
    else
        return true;
    return false;
}

void UIServerFieldSelectPopup::OnClickedMove() {
    const SERVER_FIELD_TELEPORT_INFO* point = Chosen();
    const Ref<UIController> screens = UIController::Instance();
    constexpr int32_t gold = 0;
    // CanGo stands last because it shows a message when it refuses.
    if (!point || !screens || !CanGo())
        return;
    // Nothing is sent yet; the popup asks first and answers through OnClickOk or OnClickCancel.
    screens->SetActiveResourcePopup(
        VDStringTable::Get(100086), VDStringTable::Get(12519, VDStringTable::Get(point->mString)),
        VDStringTable::Get(11745), std::to_string(point->mGold), gold, {this, &UIServerFieldSelectPopup::OnClickOk},
        {this, &UIServerFieldSelectPopup::OnClickCancel});
}

/// The server takes the gold, and nothing of whoever it refuses.
void UIServerFieldSelectPopup::OnClickOk() {
    // Checked again, since gold or choice may have changed while the question was open.
    if (CanGo()) {
        PlayerActor::SaveCamera();
        Network().T_ZONE_1(ZoneMove::ThroughPortal, Chosen()->mZone, m_nSelected);
    }
    // The question is cleared whether or not the request was sent.
    OnClickCancel();
}

void UIServerFieldSelectPopup::OnClickCancel() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->ClearResourcePopup();
}

/// Nobody else could answer its question.
void UIServerFieldSelectPopup::Hidden() {
    UISubPopupBase::Hidden();
    OnClickCancel();
}

void UIController::SetActiveServerFieldSelectPopup() {
    if (const auto field = MakeScreen<UIServerFieldSelectPopup>("UIServerFieldSelectPopup", Object()))
        field->Init();
}
