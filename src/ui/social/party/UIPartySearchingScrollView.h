/*
 * Wraps a list view whose rows come from the panel given to Initialize, which must run first;
 * Reset redraws them after the found parties change.
 */
#pragma once

#include "ui/framework/lists/UIListView.h"

class UINonePartyState;

/// The parties that a search has found.
class UIPartySearchingScrollView : public Component {
public:
    UIListView ListView;
    Ref<UINonePartyState> nonePartyPanel; // knows them

    UIPartySearchingScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_PARTY; }

    void Initialize(const Ref<UINonePartyState>& uiNonePartyState);
    void Reset() { ListView.Refresh(); }

    static void Describe(Description& d);
};
