#pragma once

#include "engine/Engine.h"
#include "ui/framework/Scenes.h"

#include <optional>
#include <string>
#include <vector>

class UIObjContents;

/// A whole screen, or a large popup. Its owner makes it from its template, calls Initialize once, and hands it
/// to the UIController, where others find it by the name of its object.
///
/// A class that overrides Initialize first calls setData, sets itself up, and calls the base last. ActivateUI
/// and DeActivateUI show and hide the object; a class that does more overrides them and calls the base.
class UIObj : public Component {
public:
    UtilitySetting::E_SCENE_TYPE CurrSceneType = UtilitySetting::E_SCENE_TYPE::NONE;
    Ref<SceneObject> CurrSceneUIObj;               // the screen's own object
    std::vector<Ref<UIObjContents>> uiObjContents; // its tabs
    int32_t CurrentActiveContentsIndex = 0;
    bool IsHUDUI = false; // part of the play scene's display: never counts as an open screen
    /// The tabs shown so far, in the order in which each was first shown. None, and no tab shows, before Initialize.
    std::optional<std::vector<int32_t>> activeContents;
    bool active = false;
    int32_t panelDepth = 0;

    virtual void Initialize(int32_t depth);
    virtual void DeInitialize();
    virtual void ActivateUI();
    virtual void DeActivateUI();

    /// Without an object the earlier one stays.
    void setData(UtilitySetting::E_SCENE_TYPE type, const Ref<SceneObject>& uiobj);
    void Setactivate(bool isActive) { setactivate(isActive); }
    void setactivate(bool isActive);

    // Tabs. An index or name that none has does nothing, and finds nothing or -1.

    Ref<UIObjContents> FindCurrentActiveUIContents(int32_t index) const;
    /// The first whose name contains this one.
    Ref<UIObjContents> FindCurrentActiveUIContents(const std::string& name) const;
    int32_t FindCurrentActiveUIContentsIndexByName(const std::string& name) const;
    bool isValidUIContents() const { return !uiObjContents.empty(); }
    bool isValidUIContentsIndex(int32_t findIndex) const;
    static bool isValidUIContentsName(const std::string& name) { return !name.empty(); }

    void ActiveUIObjContentsOnlyOne(int32_t index);
    void activateUIWithContents(int32_t index);
    void deActivateUIWithContents(int32_t index);
    /// To the tab that was first shown before, whatever was visited since. From the first one to none.
    void BackActiveUIObjContents();
    void ResetDataAllActiveUIContents();

    static void Describe(Description& d);
};
