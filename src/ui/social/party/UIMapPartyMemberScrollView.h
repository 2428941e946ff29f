#pragma once

#include "ui/framework/lists/UIListView.h"

/// A row for each party that the party tab knows. They stay as their template made them.
class UIMapPartyMemberScrollView : public Component {
public:
    UIListView ListView;

    UIMapPartyMemberScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_MAP_PARTY; }

    void Initialize();
    void Reset() { ListView.Refresh(); }
    static int32_t OnGetItemCount();

    static void Describe(Description& d);
};
