#pragma once

#include "ui/framework/lists/UIListView.h"
#include "ui/menu/events/ITEMDATA.h"

/// The list of the attendance event's window, which nothing fills.
class UIInfinityScrollView : public Component {
public:
    UIListView ListView;
    std::vector<ITEMDATA> m_ItemList;

    static void Describe(Description& d);

private:
    void Started() override;
};
