#pragma once

#include "engine/Engine.h"
#include "ui/framework/lists/E_UI_DETAIL_TYPE.h"

#include <deque>
#include <functional>

/// One row object, and the place in the data that it shows.
struct ListViewItem {
    int32_t m_Index = 0;
    Ref<SceneObject> m_RowObject;
};

/// A list of any length, shown by the few row objects that fit into its view and some more: those that scroll
/// out at one end come in again at the other with other data. Upright lists fill line by line, level ones column
/// by column. A row object's name is the place in the data that it shows, in digits.
///
/// A screen keeps one as a plain member. It says how many rows there are and how one is filled, then calls Init:
///
///     ListView.OnGetItemCount = [this] { return int32_t(friends.size()); };
///     ListView.OnUpdateItem = std::bind_front(&UIFriends::ShowFriend, this);
///     ListView.Init(0);
///
/// After its data changed it calls Refresh, or Reset to begin at the start again.
class UIListView {
public:
    UIListView() = default;
    UIListView(const UIListView&) = delete;
    ~UIListView();

    // From the screen's template

    E_UI_DETAIL_TYPE E_UI_DetilType = E_UI_DETAIL_TYPE::E_NONE; // most bring a template for their rows
    Ref<SceneObject> m_ItemList;                                // has the scroll view and the panel that clips
    Ref<SceneObject> m_Item;                                    // a row, for the types that bring none
    int32_t m_AddRowORColumn = 2;                               // lines more than fit into the view
    Vec2 m_ItemPadding{0, 0};
    Ref<ScrollBar> m_Scrollbar;
    Ref<SceneObject> whenEmpty; // says why there is nothing

    // From the screen. Neither may call back into the list.

    /// Fills a row object before it shows. Only asked for rows that there are.
    std::function<void(int32_t index, const Ref<SceneObject>& row)> OnUpdateItem;
    /// Asked again and again, so it must be cheap.
    std::function<int32_t()> OnGetItemCount;

    /// Makes the row objects. With type 1, Refresh leaves an upright list running that runs on.
    void Init(int32_t type);
    void Reset();
    /// Fills what is in view again.
    void Refresh(int32_t = 0) { RefreshFrom(0); }
    /// The same for what shows data from there on: after a single row was added or removed.
    void RefreshFrom(int32_t index);
    /// Fills a single row again, if it has a row object.
    void RefreshRow(int32_t index);
    void Clear();

    /// All row objects, in the order of the data.
    const std::deque<ListViewItem>& GetList() const { return m_listItem; }
    std::deque<ListViewItem> m_listItem;
    /// Missing while that place in the data has no row object.
    Ref<SceneObject> GetItem(int32_t index) const;

    // Lead a row into view. One that there is not is ignored.
    void SetFocus(int32_t index);
    void SetFocusWithoutSpring(int32_t index);
    void SetFocusLeft(int32_t index); // only in a list that is longer than its view
    // Back to where the template put the list
    void Reset_Test();
    void PanelReset_Test();

    void UpdateScrollBars();
    /// Of all rows, in the direction in which the list scrolls.
    float GetContentsSize() const;

    // Of all row objects together, and half of it
    float m_ExtentX2 = 0, m_ExtentY2 = 0, m_ExtentX = 0, m_ExtentY = 0;

    static void Describe(Description& d);

private:
    const SceneObject* FindItem();
    bool Measure(const SceneObject& item);
    void MakeRows(const SceneObject& item, int32_t count);
    void Show(const ListViewItem& item);
    void OnMove();
    bool MoveLine(bool forward);
    void OnScrollBar();
    void SpringBy(float way, float strength);
    void ScrollBy(float way);

    int32_t Count() const { return OnGetItemCount ? OnGetItemCount() : 0; }
    Vec3 PlaceOf(int32_t index) const;

    // Along the list: lengths and places grow with the data, to the right or down.
    int Axis() const { return m_bHorizontal ? 0 : 1; }
    float Sign() const { return m_bHorizontal ? 1 : -1; }
    float Along(const Vec2& place) const { return Sign() * place[Axis()]; }
    int32_t LineLength() const { return m_bHorizontal ? m_rowCount : m_columnCount; }
    float Extent() const { return m_bHorizontal ? m_ExtentX : m_ExtentY; }
    float ViewLength() const;
    float ViewCenter() const;
    /// How far the view must go for its middle to come to a place, or as near as the ends of the content let it.
    float WayTo(float center) const;
    float WayToLine(int32_t index) const;

    Ref<Panel> m_Panel;
    Ref<ScrollView> m_ScrollView;
    Vec2 m_TotalItemSize{0, 0}; // with the gap to the next
    Vec2 m_InitPosition{0, 0};  // of row 0
    float m_InitBound = 0;      // where the content begins
    int32_t m_rowCount = 0, m_columnCount = 0;
    bool m_bHorizontal = false;
    int32_t scrollingType = 0;
    bool updatesBar = false;
};
