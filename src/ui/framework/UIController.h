#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/Scenes.h"

class UICommonGauge;
class UIDeadPopup;
class UIGachaListPopup;
class UIInputTimer;
class UIObj;
class UIPopUpCommon;
class UIPopUpCommonIconMsg;
class UIPopUpCommonMsg;
class UIPopUpCommonMsg2;
class UIPopUpCommonMsg3;
class UIPopUpResourceCommon;
class UIServerLoadingPanel;
enum class GUILD_POPUP_TYPE : int32_t;
enum class QA_POPUP_TYPE : int32_t;
struct ITEM_FACTOR;

/// The root of a scene's screens and popups, one a scene; missing where there are no screens. It knows the
/// scene's screens by name, and whoever wants to ask or tell the player something does so through it.
///
/// There is one message box. A new question takes the place of the present one, but what others ask waits its turn
/// (QuestionsOfOthers); its buttons run the actions given, and these close the box with ClearPopup. A popup without
/// a template is silently left out.
class UIController : public Component {
public:
    static constexpr float QUIT_POPUP_Z_POS = -1000; // in front of everything

    static Ref<UIController> Instance();

    // The scene's screens, in order (Screens.cpp). A name finds the first screen whose object's name contains it.

    std::vector<Ref<UIObj>> activatedUILists;

    /// The class itself of the screen that has this name, whatever the scene; missing when there is none.
    template <class Screen> static Ref<Screen> Find(const std::string& name) {
        const Ref<SceneObject> object = FindObject(name);
        return object ? object->Get<Screen>() : nullptr;
    }

    /// Refused when the name of a screen that is there already contains the new one's.
    void AddCurrentSceneUIPrefabs(const Ref<UIObj>& uiobj);
    /// As number pushOrder, counted from 1; at the end where there are fewer.
    void AddCurrentSceneUIPrefabs(int32_t pushOrder, const Ref<UIObj>& uiobj);
    void RemoveCurrentSceneUIPrefabs(const Ref<UIObj>& uiobj);
    Ref<UIObj> FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE sceneType,
                                                  const std::string& name) const;
    Ref<UIObj> FindCurrentSceneActivateUIObjByIndex(UtilitySetting::E_SCENE_TYPE sceneType, int32_t index) const;
    int32_t FindCurrentSceneActivatNextUIObjIndexByIndex(int32_t index) const; // -1 after the last
    static bool isValidObj(const Ref<UIObj>& uiObj);
    bool isValidActivatedUIList() const { return true; }
    bool isValidActivatedUIListIndex(int32_t findIndex) const;
    bool isValidActivatedUIListName(const std::string& findName) const { return !findName.empty(); }

    /// Shows the title scene's screen at this index. For the character selection it is that of the character
    /// change under way, if there is one.
    void ActiveSceneUI(int32_t index);
    /// Hides the one before this index.
    void DeActiveSceneUI(int32_t prevIndex);
    void ContentsBackBtn(UtilitySetting::E_SCENE_TYPE sceneType, const std::string& name, int32_t index);
    /// Destroys the scene's screens.
    void ClearCurrentSceneActivateUIObjLists();
    /// Closes all that the player has opened, but the map and the message box. What goes on by itself stays.
    void closeAllUI();
    void CloseSmallPopups(); // each UISubPopupBase that shows
    /// Whether a popup or a screen keeps the player from the world.
    bool IsOpenUI() const;

    // The message box (MessageBox.cpp)

    Ref<UIPopUpCommon> popup; // missing while there is none
    int32_t Parameter = 0;    // for the action that confirms
    // What is asked of another player, and what another player asks: the types of UIPopUpCommon's community
    // forms; -1 for nothing
    int32_t CurrActiveCommunityRequestPopupType = -1, CurrActiveCommunityResponsePopupType = -1;

    Ref<UIPopUpCommon> loadPopupObj();
    /// The box, made if need be, for a question that takes the place of the present one. The types are those above.
    Ref<UIPopUpCommon> BoxForQuestion(int32_t requestType = -1, int32_t responseType = -1);
    void ClearPopup();
    static void ClosePopup(); // the same, if there are screens

    void SetActiveQAPopup(QA_POPUP_TYPE type, const std::string& targetName, const Callback& onConfirmCallback,
                          const Callback& onCancelCallback);
    void SetLevelCombatEnterPopup(QA_POPUP_TYPE type, const std::string& targetName, const Callback& onConfirmCallback,
                                  const Callback& onCancelCallback);
    void SetActiveCommunityRequestPopup(int32_t type, const std::string& targetAvatarName,
                                        const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActiveCommunityResponsePopup(int32_t type, const std::string& requesterAvatarName,
                                         const Callback& onConfirmCallback, const Callback& onCancelCallback);
    /// The request has gone out: the open box waits for the answer.
    void SetChangeRequestPopupState(int32_t type);
    bool IsActiveCommunityRequestPopup() const;
    bool IsActiveCommunityResponsePopup() const;
    void OpenCommonPopup(int32_t titleStrCode, int32_t msgStrCode, const Color& msgColor,
                         const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void OpenCommonPopup(const std::string& name, const std::string& msg, const Color& msgColor,
                         const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void OnBuyConfirmPopup(const std::string& titleStr, const std::string& contentStr, const std::string& bottomStr,
                           const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActive_ConfirmPopup(const std::string& title, const std::string& centerMsg, const std::string& bottomMsg,
                                const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActive_OneButtonPopup(const std::string& title, const std::string& centerMsg, const std::string& bottomMsg,
                                  const Callback& onConfirmCallback);
    void SetActive_EventExchangePopup(const std::string& msg, const Callback& onConfirmCallback,
                                      const Callback& onCancelCallback);
    void CommonPopup(int32_t type, const std::string& name, int32_t parameter, const Callback& onConfirmCallback,
                     const Callback& onCancelCallback);
    void GuildPopup(GUILD_POPUP_TYPE type, const std::string& name, const Callback& onConfirmCallback,
                    const Callback& onCancelCallback);
    void OutLawPopupOpen(int32_t type, const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActiveSoulAnimalTrainerPopup(int32_t popupType, int32_t costGold, const Callback& onConfirmCallback,
                                         const Callback& onCancelCallback);
    void SetActiveCharDeletePopup(const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActiveLeaderSelectPopup(const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActiveServerTransferPopup(const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetActiveBundleVersionRestartPopup(const Callback& onConfirmCallback);
    void SetActiveKickRaidPopup();

    // Its forms for purchases. Results need the store; they end its present purchase.

    void SetActiveBuyGoldMoneyConfirmPopup(int32_t buyItemShopIndex, const Callback& onConfirmCallback,
                                           const Callback& onCancelCallback);
    void SetActiveBuyGuerillaGoldMoneyConfirmPopup(int32_t buyItemShopIndex, const Callback& onConfirmCallback,
                                                   const Callback& onCancelCallback);
    void SetActiveGoldBuyConfirmResultPopup(int32_t resultType, int32_t sort);
    void SetActiveGoldBuyConfirmResultPopup(int32_t resultType, int32_t sort, int32_t shopIndex, int32_t gueShopIndex);
    void SetActiveGuerillaBuyConfirmResultPopup(int32_t resultType, int32_t sort, int32_t gueShopIndex);
    void SetActiveGoldBuyFailedResultPopup(int32_t failureReason, const Callback& onConfirmCallback);
    void onConfirmBuyGoldPopupResultCallback() { ClearPopup(); }

    // The guild master's summons, which the message box asks about

    void GuildSummonAnswer(int32_t zoneNumber);
    /// Tells the player when only his level is too low.
    static bool SummonToMasterAvailable(int32_t zoneNumber);
    void GuildSummonAnswerOk();
    void GuildSummonAnswerCancel();

    // The wait-for-server cover, which takes every touch while a reply is outstanding. Never counted: one hide
    // ends any number of shows.

    Ref<UIServerLoadingPanel> uiserverLoading;
    void SetActiveServerLoadingSequence(bool isActive);
    bool IsActiveSetActiveServerLoadingSequence() const;

    // Other popups. Those that belong to a topic are defined beside their windows, the rest in Popups.cpp.

    Ref<UIDeadPopup> deadPopup;
    /// Offers a dead character its revival, in `count` seconds. Closes all screens.
    void DeadPopupOpen(int32_t mExperiencePenalty, int32_t outlawPoint, std::vector<ITEM_FACTOR>& loseItems,
                       int32_t count);
    /// Brings it back after something else had to be shown; nothing for those who live.
    void DeadPopupReopen();
    bool IsDeadPopupOpen() const;
    void ClearDeadPopup();
    void ClearAllPopup(); // the message box and the dead popup

    Ref<SceneObject> objQuitPopup; // while it is open
    void OpenQuitPopup();
    void OnCloseQuitPopup();

    Ref<UIPopUpResourceCommon> PopUpResourceCommon;
    void SetActiveResourcePopup(const std::string& titleStr, const std::string& contentStr,
                                const std::string& leftBtnStr, const std::string& rightBtnStr, int32_t resourceType,
                                const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void ClearResourcePopup();

    Ref<UIGachaListPopup> GachaListPopup;
    void OpenGachaListPopup(int32_t itemIndex);
    void CloseGachaListPopup();

    // These close by themselves; there may be several.
    void SetActiveDragonWarDungeonPopup(int32_t dungeonKind);
    void SetActiveServerFieldSelectPopup();
    void SetActiveServerFieldExpRestorePopup();

    // Notices, which S01_GLOBAL_OBJECT fills

    Ref<UIPopUpCommonMsg> PopUpCommonMsg;
    Ref<UIPopUpCommonMsg2> PopUpCommonMsg2;
    Ref<UIPopUpCommonMsg3> PopUpCommonMsg3;
    Ref<UIPopUpCommonMsg2> PopUpCommonMsg4; // the low one
    Ref<UIPopUpCommonIconMsg> PopUpCommonIconMsg;
    Ref<Template> PopUpCommonIconMsgPrepab;
    /// Makes the notice with a picture, which is there only once it is needed.
    void LoadCommonIconMsgPopup();
    Ref<UICommonGauge> commonGauge;

    // Where things hang

    Ref<SceneObject> PopupRoot;         // shared popups; this object itself
    Ref<SceneObject> ServerLoadingRoot; // the wait-for-server cover; missing for this object
    Ref<SceneObject> MonsterUIInfo;     // name plates
    Ref<SceneObject> ActorHudRoot;      // numbers of hits
    /// Hides names and numbers while something large covers the world.
    void SetActiveNameAndHUD(bool isActive);
    void SetActiveLocalUIRoot(bool isActive);
    /// Makes a screen beside this object; nobody finds it by name.
    Ref<SceneObject> reLoadUIObj(const std::string& name);
    void SetDmgLabel() {}

    /// Sends home who does nothing for too long.
    UIInputTimer& InputTimer();

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Frame() override;
    void Hidden() override;

    Ref<UIObj> FindNamed(const std::string& name) const;
    static Ref<SceneObject> FindObject(const std::string& name);
    /// A new object from a screen's template, under another; missing without the template.
    static Ref<SceneObject> Make(const std::string& name, const Ref<SceneObject>& parent,
                                 const Vec3& position = {0, 0, 0});
    void loadServerLoadingPanel();
};
