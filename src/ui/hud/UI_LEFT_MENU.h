#pragma once

#include "engine/Engine.h"

class UIDeclareQuestInfo;
class UIMenuTab;
class UIPartyMatching;
class UIQuestInfo;

/// A drawer at the left of the play scene: quests, the party, and declared quests, each behind a tab. There is none on
/// battle fields.
class UI_LEFT_MENU : public Component {
public:
    enum Tab : int32_t { NoTab = -1, Quests, Party, Declarations };

    Ref<UIQuestInfo> questInfo;
    Ref<UIPartyMatching> partyMachInfo;
    Ref<UIDeclareQuestInfo> declareQuestInfo;
    Array<Ref<UIMenuTab>> shortCutMenuTabs;

    bool IsActiveMenu = false;             // open
    int32_t activeVisibleLeftMenu = 0;     // the tab chosen last; -1 none
    int32_t defaultActiveTabMenuIndex = 0; // selected while it sets itself up; -1 afterwards
    bool useVagabondContents = false;      // offers the declared quests

    /// Whether this tab's page may appear by itself: only while its tab is in front.
    static bool MayShow(int32_t tab);
    /// Closes the main menu and opens the drawer there; missing where there is none.
    static Ref<UI_LEFT_MENU> OpenAt(Tab tab);

    void Initialize();
    void OnOpenMenu(); // or closes it
    void OnCloseMenu() { setActiveMenu(false); }
    void SetActiveTab(int32_t activeTabIndex);
    void ResetVisibleTab() { setActiveTabContents(activeVisibleLeftMenu); }
    // At the entry of a zone, for whoever is alone and for members of a party

    void CheckAnyQuest(); // opens at the quests while some are left to do
    void ShowParty();
    void UpdateQuestInfo();
    void Reset();
    void QuestInfoSetActiveDetail(bool isActive);
    void HideGuideFinger();

    static void Describe(Description& d);

private:
    void setActiveMenu(bool isActive);
    void setActiveTabContents(int32_t activeContentsIndex);
    void SelectTab(int32_t index);
    void UIResize();
};
