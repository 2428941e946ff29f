/*
 * Shows long data with a fixed pool of row objects. Init finds a template, measures it against the
 * clip region, makes the pool and calls Reset, which lays it out from index 0. When the panel's
 * clip moves, OnMove has MoveLine carry whole lines from one end to the other, and Show fills
 * them. Scrolling is reckoned along one axis that grows with the data; Sign turns it for upright
 * lists, where y falls. View and scroll bar drive each other, and updatesBar keeps one from
 * answering the other.
 */
#include "ui/framework/lists/UIListView.h"

#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Spring.h"
#include "engine/ui/TallLength.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE_RECORD(UIListView, E_UI_DetilType, m_ItemList, m_Item, m_AddRowORColumn, m_ItemPadding, m_Scrollbar,
                whenEmpty);

namespace {

constexpr int32_t MostInLine = 100; // row objects, however small a template makes them
constexpr float FocusStrength = 8, ReturnStrength = 11;

/// Folder and name of a row's template; none for the types that leave it to the screen.
std::string_view TemplateOf(E_UI_DETAIL_TYPE type) {
    using enum E_UI_DETAIL_TYPE;
    switch (type) {
    case E_CHARACTER_EQUIPMENT:
    case E_INVEN_ENHANCE_EQUIP:
    case E_INVEN_ENHANCE_MATERIAL:
    case E_INVEN_UP_DOWN_EQUIP:
    case E_INVEN_UP_DOWN_MATERIAL:
    case E_INVEN_SIN_UPGRADE:
    case E_ITEM_VIEW:
    case E_COSTUME_COMBINE_LIST:
        return "InvenItem/InvenItem_new";
    case E_INVEN_USE_ITEM:
    case E_INVEN_USE_ITEM_REGISTRATION:
    case E_INVEN_TRADE:
    case E_MARKET_SELL:
        return "InvenItem/InvenItem";
    case E_INVEN_JEWEL:
        return "UIJewel/InvenItem_Jewel";
    case E_SKILL_COMMON:
    case E_SKILL_BUFF:
    case E_SKILL_PASSIVE:
        return "SkillItem/SkillItem";
    case E_SKILL_ATK:
        return "SkillItem/WeaponSkillItem";
    case E_FRIENDS:
        return "PartyFriendsItem/FriendsItem";
    case E_PARTY:
        return "PartyFriendsItem/PartyItem";
    case E_GUILD_MANAGERMENT:
        return "GuildMemeberItem/MemberItem";
    case E_GUILD_JOIN:
        return "GuildJoinItem/GuildJoinItem";
    case E_GUILD_RANKING:
        return "RankingItem/RankingItem";
    case E_SHOP_EQUIPMENT:
    case E_SHOP_WEAPON:
    case E_SHOP_RESTORE_DRUG:
    case E_SHOP_ETC:
        return "Shop/ShopSilverItem_New";
    case E_SHOP_GOLD:
        return "Shop/ShopCashItem";
    case E_MARKET_PURCHASE:
        return "Market/PurChaseItem";
    case E_MARKET_REGISTRATION:
    case E_MARKET_REJECT:
        return "Market/ShopregistrationItem";
    case E_CHAT_SYSTEM:
    case E_CHAT_GENERAL:
    case E_CHAT_GUILD:
    case E_CHAT_PARTY:
    case E_CHAT_WHISPER:
    case E_CHAT_SHOUT:
        return "ChatItem/ChatItem";
    case E_MAP_PARTY:
        return "MapSignMemberItem/MapSignItem";
    case E_QUEST_DAILY:
    case E_QUEST_REQUEST:
        return "QuestItem/QuestItem";
    case E_ATTENDANCE_TAB:
        return "AttendanceItems/AttendanceTab";
    case E_LEVEL_ACHIEVE_EVENT:
        return "UILevelAchieveEvent/Prefab_LevelAchieveExchangeItem";
    case E_SKILL_OPTION:
        return "SkillItem/SkillItem_new";
    // For an empty name FindItem loads nothing and falls back to m_Item.
    default:
        return {};
    }
}

// How many items fit, from 1 to 100, with halves going to the even number: 500 / 200 is 2.5 and
// gives 2, 700 / 200 is 3.5 and gives 4. The cap comes before the rounding, so a tiny item can't
// give a number too large for int32_t.
int32_t InLine(float length, float item) {
    return std::clamp(RoundHalfEven(std::min(length / item, float(MostInLine))), 1, MostInLine);
}

} // namespace

// Both callbacks hold `this`, and the panel and the scroll bar may outlive the list. The row
// objects stay; Clear is what destroys them.
UIListView::~UIListView() {
    if (m_Panel)
        m_Panel->OnClipMoved({});
    if (m_Scrollbar)
        m_Scrollbar->changed.Clear();
}

// Making the row objects

void UIListView::Init(int32_t type) {
    Clear();
    scrollingType = type;
    if (!m_ItemList)
        return;
    // Scroll view and panel are set together here, so elsewhere a check of one stands for both.
    m_ScrollView = m_ItemList->GetOrAdd<ScrollView>();
    m_Panel = m_ItemList->GetOrAdd<Panel>();
    if (!m_Panel->Clips())
        m_Panel->SetBaseClip(m_Panel->BaseClip());
    if (const Ref<TallLength> length = m_ItemList->Get<TallLength>())
        length->Fit();
    m_Panel->OnClipMoved([this](Panel&) { OnMove(); });
    if (m_Scrollbar)
        m_Scrollbar->changed.Set({m_ScrollView.Get(), [this] { OnScrollBar(); }});
    if (m_Item)
        m_Item->SetActive(false);
    const SceneObject* item = FindItem();
    // Without a template or a size the pool stays empty, and Reset still settles whenEmpty and the
    // scroll view.
    if (item && Measure(*item))
        MakeRows(*item, m_rowCount * m_columnCount);
    Reset();
}

const SceneObject* UIListView::FindItem() {
    std::string_view name = TemplateOf(E_UI_DetilType);
    // Bundles go by the bare name: "Shop/ShopCashItem" becomes "ShopCashItem". Without a slash
    // rfind gives npos, npos + 1 is 0, and nothing is cut.
    if (S00_APP_DEF::ASSET_BUNDLE_MODE)
        name.remove_prefix(name.rfind('/') + 1);
    const Ref<Template> found = name.empty() ? nullptr : AssetLoad::CreateUIPrefabLoad_NEW(std::string(name));
    if (!found && !m_Item)
        Log(m_ItemList->Path() + ": the list has no template for its rows and stays empty");
    return found ? &found->Root() : m_Item.Get();
}

/// False when the item has no size.
bool UIListView::Measure(const SceneObject& item) {
    // The bounds are two corners, while the clip region is a middle in x and y and a size in z and
    // w.
    const Vec4 box = WidgetBounds(item, item), region = m_Panel->ClipRegion();
    const Vec2 view(region.z, region.w);
    m_TotalItemSize = Vec2(box.z - box.x, box.w - box.y) + m_ItemPadding;
    // Put as a negation so that NaN fails as well. A size of 0 would be a divisor in InLine.
    if (!(m_TotalItemSize.x > 0 && m_TotalItemSize.y > 0))
        return false;
    m_columnCount = InLine(view.x, m_TotalItemSize.x);
    m_rowCount = InLine(view.y, m_TotalItemSize.y);
    m_bHorizontal = m_ScrollView->axis == ScrollView::Axis::Horizontal;
    const int32_t more = std::clamp(m_AddRowORColumn, 0, MostInLine);
    if (m_bHorizontal) {
        m_InitPosition = {(m_TotalItemSize.x - view.x) / 2, m_TotalItemSize.y * float(m_rowCount - 1) / 2};
        m_InitBound = (view.x + m_ItemPadding.x) / -2;
        m_columnCount += more;
    } else {
        // For a view 600 high, items of 100 and a gap of 10, row 0 has its middle at 245 and the
        // content begins at 295. 600 / 110 rounds to 5 lines, and 2 more make 7.
        m_InitPosition = {m_TotalItemSize.x * float(m_columnCount - 1) / -2, (view.y - m_TotalItemSize.y) / 2};
        m_InitBound = (view.y - m_ItemPadding.y) / 2;
        m_rowCount += more;
    }
    // Reckoned after the spare lines were added, since MoveLine carries a line by exactly this
    // length.
    m_ExtentX2 = m_TotalItemSize.x * float(m_columnCount);
    m_ExtentY2 = m_TotalItemSize.y * float(m_rowCount);
    m_ExtentX = m_ExtentX2 / 2;
    m_ExtentY = m_ExtentY2 / 2;
    return true;
}

void UIListView::MakeRows(const SceneObject& item, int32_t count) {
    for (int32_t i = 0; i < count; ++i) {
        SceneObject& row = CopyInactive(item, m_ItemList);
        row.SetRotation({1, 0, 0, 0});
        row.SetScale(1);
        m_listItem.push_back({i, row});
    }
}

void UIListView::Clear() {
    // OnMove returns at once on an empty list, so callbacks from an earlier Init can stay in
    // place.
    for (const ListViewItem& item : m_listItem)
        Destroy(item.m_RowObject);
    m_listItem.clear();
}

// Filling them

Vec3 UIListView::PlaceOf(int32_t index) const {
    const int32_t line = index / LineLength(), place = index % LineLength();
    const int32_t column = m_bHorizontal ? line : place, row = m_bHorizontal ? place : line;
    return {m_InitPosition.x + m_TotalItemSize.x * float(column), m_InitPosition.y - m_TotalItemSize.y * float(row), 0};
}

// A row object past the end of the data is hidden but keeps its index and place, so it can come
// back when the data grows.
void UIListView::Show(const ListViewItem& item) {
    const bool exists = item.m_Index < Count();
    if (exists && OnUpdateItem)
        OnUpdateItem(item.m_Index, item.m_RowObject);
    item.m_RowObject->SetActive(exists);
}

void UIListView::Reset() {
    int32_t next = 0;
    // Numbers the pool from its front, which sets up the order that MoveLine keeps: rising,
    // without gaps.
    for (ListViewItem& item : m_listItem) {
        item.m_Index = next++;
        item.m_RowObject->SetName(std::to_string(item.m_Index));
        Show(item);
        item.m_RowObject->SetPosition(PlaceOf(item.m_Index));
    }
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(Count() == 0, whenEmpty);
    if (!m_ScrollView)
        return;
    const float view = ViewLength();
    const bool fits = view > GetContentsSize();
    m_ScrollView->ResetToStart();
    if (fits)
        m_ScrollView->SetAmount(m_ItemPadding / view);
    m_ScrollView->SetEnabled(!fits);
    UpdateScrollBars();
}

void UIListView::RefreshRow(int32_t index) {
    // A row without a row object needs nothing now: MoveLine fills it from the data when it comes
    // into view.
    const auto found = std::ranges::find(m_listItem, index, &ListViewItem::m_Index);
    if (found != m_listItem.end())
        Show(*found);
}

void UIListView::RefreshFrom(int32_t index) {
    // Row objects keep index and place while the data shifts under them: with row 5 removed, those
    // from 5 on show what followed, and one past the new end hides.
    for (const ListViewItem& item : m_listItem)
        if (item.m_Index >= index)
            Show(item);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(Count() == 0, whenEmpty);
    if (!m_ScrollView)
        return;
    const float content = GetContentsSize(), view = ViewLength(), start = Sign() * m_InitBound;
    m_ScrollView->SetEnabled(content >= view);
    // Stops what moves. Where there is less data than before, it also leads the view back to what is left.
    const float end = start + std::max(content, view + m_ItemPadding[Axis()]);
    // The way is how far the view reaches past the end, as a number of 0 or less. With start -300,
    // content 1000 and no gap, the end is 700; a view of 600 around 500 reaches 800 and goes back
    // 100. An upright list with at least half a view of content still ahead is left alone.
    if (m_bHorizontal || (scrollingType != 1 && ViewCenter() + view > start + content))
        SpringBy(std::min(end - ViewCenter() - view / 2, 0.f), FocusStrength);
    UpdateScrollBars();
}

Ref<SceneObject> UIListView::GetItem(int32_t index) const {
    const auto found = std::ranges::find(m_listItem, index, &ListViewItem::m_Index);
    return found == m_listItem.end() ? nullptr : found->m_RowObject;
}

// Scrolling

void UIListView::OnMove() {
    if (m_listItem.empty())
        return;
    const auto distance = [&](const ListViewItem& item) {
        return Along(Vec2(item.m_RowObject->Position())) - ViewCenter();
    };
    // A line goes once it is more than half the pool's length from the middle, and lands a whole
    // length further. With 7 lines of 100 the limit is 350: from -351 it lands at 349, so the
    // second loop does not fetch it back.
    while (distance(m_listItem.front()) < -Extent() && MoveLine(true)) {
    }
    while (distance(m_listItem.back()) > Extent() && MoveLine(false)) {
    }
    UpdateScrollBars();
}

/// Takes the line at one end to the other. False when there is no data for it there.
bool UIListView::MoveLine(bool forward) {
    const int32_t all = int32_t(m_listItem.size());
    // The first row of the new line must exist. With 24 row objects in lines of 4 and 26 rows, 0
    // may become 24, but 4 may not become 28. The other way, the last index must be at least 24.
    if (forward ? m_listItem.front().m_Index + all >= Count() : m_listItem.back().m_Index < all)
        return false;
    // Taken one by one from the end, so the deque stays in order of index. Where the data fills a
    // line only in part, Show hides the rest.
    for (int32_t i = 0; i < LineLength(); ++i) {
        ListViewItem item = forward ? m_listItem.front() : m_listItem.back();
        item.m_Index += forward ? all : -all;
        item.m_RowObject->SetPosition(PlaceOf(item.m_Index));
        item.m_RowObject->SetName(std::to_string(item.m_Index));
        Show(item);
        if (forward) {
            m_listItem.pop_front();
            m_listItem.push_back(item);
        } else {
            m_listItem.pop_back();
            m_listItem.push_front(item);
        }
    }
    // Rows lie elsewhere now, so bounds measured before no longer hold.
    m_ScrollView->InvalidateBounds();
    return true;
}

float UIListView::GetContentsSize() const {
    if (!LineLength())
        return 0;
    // Rounds up to whole lines: 10 rows in lines of 4 give 13 / 4 = 3. The sum has 64 bits so that
    // a large count can't overflow. An upright list drops the gap after its last line, so with no
    // rows the result is minus that gap.
    const float lines = float((int64_t(Count()) + LineLength() - 1) / LineLength());
    return lines * m_TotalItemSize[Axis()] - (m_bHorizontal ? 0 : m_ItemPadding.y);
}

float UIListView::ViewLength() const {
    return m_Panel->ClipRegion()[2 + Axis()];
}

float UIListView::ViewCenter() const {
    return Along(Vec2(m_Panel->ClipRegion()));
}

float UIListView::WayTo(float center) const {
    const float start = Sign() * m_InitBound, half = ViewLength() / 2;
    // With start -300, content 1000 and a view of 600, the middle may lie from 0 to 400. If the
    // content is shorter than the view, the limit at its end wins.
    return std::min(std::max(center, start + half), start + GetContentsSize() - half) - ViewCenter();
}

float UIListView::WayToLine(int32_t index) const {
    return WayTo(Sign() * m_InitBound + m_TotalItemSize[Axis()] * float(index / LineLength()));
}

/// The view keeps its place, so the content goes the other way.
void UIListView::ScrollBy(float way) {
    Vec2 movement(0);
    // In an upright list a way of 100 moves the content by +100 in y, that is up.
    movement[Axis()] = -Sign() * way;
    m_ScrollView->InvalidateBounds();
    m_Panel->Scroll(movement);
}

void UIListView::SpringBy(float way, float strength) {
    // The target counts from where the list stands now, so the way must be measured right before.
    Vec3 target = m_ItemList->Position();
    target[Axis()] -= Sign() * way;
    m_ItemList->GetOrAdd<Spring>().Start(target, strength);
}

void UIListView::SetFocus(int32_t index) {
    // Having row objects also means that WayToLine has a line length to divide by.
    if (!m_listItem.empty() && index < Count())
        SpringBy(WayToLine(index), FocusStrength);
}

void UIListView::SetFocusWithoutSpring(int32_t index) {
    if (!m_listItem.empty() && index < Count())
        ScrollBy(WayToLine(index));
}

void UIListView::SetFocusLeft(int32_t index) {
    if (!m_listItem.empty() && GetContentsSize() >= ViewLength())
        SetFocus(index);
}

void UIListView::Reset_Test() {
    if (m_ItemList)
        m_ItemList->GetOrAdd<Spring>().Start({0, 0, 0}, ReturnStrength);
}

void UIListView::PanelReset_Test() {
    if (!m_Panel)
        return;
    // Goes back at once, where Reset_Test uses a spring.
    m_ItemList->SetPosition({0, 0, 0});
    m_Panel->SetClipOffset({0, 0});
}

// The scroll bar

void UIListView::UpdateScrollBars() {
    if (!m_Scrollbar || updatesBar || !m_Panel)
        return;
    const float content = GetContentsSize(), start = Sign() * m_InitBound;
    // Made even first so that its half is whole, then less the soft edge: 601 gives 600, then 300,
    // and 290 with a softness of 10.
    const float half = float(RoundHalfEven(ViewLength()) & ~1) / 2 - m_Panel->Softness()[Axis()];
    const bool longer = 2 * half < content;
    // The share of the content hidden on one side. For content shorter than the view the sign
    // turns, and the free room there counts instead. An empty list has no length to divide by.
    const auto part = [&](float hidden) { return content > 0 ? Clamp01((longer ? hidden : -hidden) / content) : 0; };
    const float before = part(ViewCenter() - half - start), after = part(start + content - ViewCenter() - half);
    // Keeps OnScrollBar from scrolling the list in answer to a value that came from the list.
    updatesBar = true;
    // With start -300, content 1000, half 300 and the middle at 100, before is 0.1 and after 0.3,
    // so the value is 0.25 and the size 0.6. With next to nothing on either side the value is 0
    // for an upright list and 1 for a level one.
    m_Scrollbar->SetValue(before + after > 0.001f ? before / (before + after) : float(m_bHorizontal));
    m_Scrollbar->SetBarSize(longer ? 1 - before - after : 1);
    updatesBar = false;
}

void UIListView::OnScrollBar() {
    const float hidden = GetContentsSize() - ViewLength();
    if (updatesBar || hidden <= 0)
        return;
    // The scroll leads through OnMove to UpdateScrollBars, which would set the bar anew.
    updatesBar = true; // the finger holds it
    // The reverse of UpdateScrollBars: with 400 hidden, a value of 0.25 gives -300 + 300 + 100, so
    // the middle goes to 100.
    ScrollBy(WayTo(Sign() * m_InitBound + ViewLength() / 2 + m_Scrollbar->Value() * hidden));
    updatesBar = false;
}
