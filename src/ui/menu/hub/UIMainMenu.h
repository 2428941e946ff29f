#pragma once

#include "actors/world/E_COMBAT_TYPE.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "ui/framework/UIObj.h"

#include <array>

struct G_RANK_INFO;
class UITopMenu;

/// Called "MainMenu": the play scene's menu, and the hub of all its pages. A page is opened by its number; its screen
/// is made when it is first asked for, stays until the scene ends, and is only shown and hidden. A page without a
/// template shows nothing.
///
/// A page's screen is an UIObj. The title bar above it, and what becomes of the play screen behind it, are the hub's
/// business.
class UIMainMenu : public UIObj {
public:
    using Page = UtilitySetting::eMainMenu_TYPE;

    E_COMBAT_TYPE combatType = E_COMBAT_TYPE::LEVEL_COMBAT; // what the page of contests shows
    std::vector<Page> openMenuIndexLists; // visited since all screens were hidden; each once, and no popups

    Page CurrActiveMenuType() const { return currActiveMenuType; } // _MAX while the menu is closed
    bool IsClosed() const { return currActiveMenuType == Page::_MAX; }
    Ref<UITopMenu> TopMenuUI() const { return topMenu; } // missing until a page needs it
    /// The page's screen; missing until the page was opened.
    Ref<UIObj> Screen(Page page) const { return screens[size_t(page)]; }
    template <class Class> Ref<Class> Screen(Page page) const {
        const Ref<UIObj> screen = Screen(page);
        return screen ? screen->Object().Get<Class>() : nullptr;
    }

    void Initialize(int32_t depth) override;

    // Pages

    /// The page that is open already is not opened again. Contests and auctions lie over the play screen alone: they
    /// come and go beside whatever is open. isShortcut: 1 offers the way out, 0 the way back, -1 none. The options are
    /// those of the siege's page.
    void SetMenuPage(int32_t pageIndex, int32_t isShortcut, int32_t pageOption, int32_t pageOption2,
                     int32_t pageOption3);
    void SetMenuClose() { Open(Page::_MAX); }
    void SetMenuOpen();
    void SetMenuBack(); // to the page visited before, or out
    void ClearMenuListIndex() { openMenuIndexLists.clear(); }
    void SetMinimapOpen(); // the map alone

    void SetShortCutCharacterMenuOpen() { OpenShortcut(Page::EMenuType_1_eCharacter); }
    void SetShortCutInventoryMenuOpen() { OpenShortcut(Page::EMenuType_2_eInven); }
    void SetShortCutSkillMenuOpen() { OpenShortcut(Page::EMenuType_3_eSkill); }
    void SetShortCutShopMenuOpen() { OpenShortcut(Page::EMenuType_8_eShop); }
    void SetShortCutQuestListMenuOpen() { Open(Page::EMenuType_11_eQuestList); }

    void OpenCharacterPage() { Open(Page::EMenuType_1_eCharacter); }
    void OpenInvenPage() { Open(Page::EMenuType_2_eInven); }
    void OpenSkillPage() { Open(Page::EMenuType_3_eSkill); }
    void OpenFriendListPage() { Open(Page::EMenuType_4_eFriends); }
    void OpenPartyPage() { Open(Page::EMenuType_5_eParty); }
    void OpenRankingPage(); // once the server has answered
    void OpenGuildPage();
    void OpenShopPage();
    void OpenMarketPage_MainMenu();
    void OpenSystemOptionPage() { Open(Page::EMenuType_10_eSystemOption); }
    void OpenTradeInven() { Open(Page::EMenuType_13_eTradeInven); }
    void OpenCombat(int32_t /*type*/) { Open(Page::EMenuType_14_eCombat); }
    void OpenEventTextPage() { Open(Page::EMenuType_15_eEventPage); }
    void OpenRaidAuction() { Open(Page::EMenuType_18_eRaidAuction); }
    void OpenSoulAnimalTrainerUI() { Open(Page::EMenuType_20_eSoulAnimalTrainer); }
    void OpenLevelAchieveEventPanelUI() { Open(Page::EMenuType_21_eLevelAchieveEvent); }
    void OpenImproveTransUI() { Open(Page::EMenuType_28_eImproveTrans); }
    void OpenProductionUI() { Open(Page::EMenuType_29_eProduction); }
    void OpenGuerillaPopup() { Open(Page::EMenuType_30_eGuerillaPopup); }

    // What NPCs offer

    void SetNPC_UI(int32_t uiType); // a page
    void OpenMarketPage(int32_t type);
    void OpenCaslteShop();
    void OpenSiegePopup(int32_t page, int32_t npc, int32_t objectIndex);

    void SetUICombatType(int32_t type) { combatType = E_COMBAT_TYPE(type); }
    /// Takes a character screen that was made elsewhere for its page.
    void AddLoadCharacterPanel(const Ref<UIObj>& uiObj);
    void Server_R_RankInfoOK(G_RANK_INFO info);
    void CloseMainMenu() { engine::Destroy(Object()); }

    // The menu itself (UIMainMenu/Panel.cpp)

    void Refresh_GuerillaShopActive();
    void Refresh_GuerillaShopMenuTwinkle();
    void Refresh_TimeEventActive();
    void Refresh_GuestAlpha();
    void SetNewMark();
    void CheckDayAttenDanceGold();
    void OnClickDayGoldButton();
    void OnClickDayGold7DaysButton();
    void OnClickTribeChange();
    void OpenMailPopup();
    void OnClickCharacterChange();
    void OnClickLogOut();
    void OnValueChange(const Ref<SceneObject>& sprite); // of a toggle, which tints it

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override;

    void Open(Page page) { SetMenuPage(int32_t(page), 0, 0, 0, 0); }
    void OpenShortcut(Page page) { SetMenuPage(int32_t(page), 1, 0, 0, 0); }
    void Enter(Page page, const std::array<int32_t, 3>& options);
    void OpenScreen(Page page, const std::array<int32_t, 3>& options);
    void OpenSkills(); // a tab of the character screen
    Ref<UIObj> Load(Page page);
    void Activate(Page page, const std::array<int32_t, 3>& options);
    void Remember(Page page);
    void LeavePage(); // at death, for the play screen; the map may stay beside that
    void ShowAround(Page page);
    void loadTopMenu();
    void deActiveUIobjContents();
    void HideScreens(std::span<const Page> pages);
    void HidePopups();
    bool MayUseMarket() const;
    void openMarketPanel(int32_t openType);
    void reset();
    void ShowButtonsOfServer();
    void LayOut();

    Ref<engine::Grid> Grid; // of the buttons
    Ref<SceneObject> ObjMailNewMark, ObjShopNewMark;
    // For the gold of today, in one group each: before it was taken, and after
    Ref<SceneObject> DayGold_Obj, OffDayGold_Obj, Day7Gold_Obj, OffDay7Gold_Obj;
    Ref<SceneObject> ItemProduction, ObjLevelEvent, SoulAnimalIconObj, eventShopObj, eventShopTwinkle, tribeChangeObj;
    Array<Ref<Widget>> guestAlphaSpr; // paler for guests

    Page currActiveMenuType = Page::_MAX;
    std::array<Ref<UIObj>, size_t(Page::_MAX) + 1> screens;
    Ref<UITopMenu> topMenu;
};
