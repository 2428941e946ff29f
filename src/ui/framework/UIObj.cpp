/*
 * Sets up a screen's tabs, shows one of them at a time, and remembers the order in which they were
 * first shown so that the player can go back. Initialize must come first, because it creates that
 * history and gives each tab its index. ActiveUIObjContentsOnlyOne is the usual way to change
 * tabs: it shows the chosen one, which enters it in the history, and hides the rest.
 * BackActiveUIObjContents takes the present tab out of the history and shows the last one left.
 */
#include "ui/framework/UIObj.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIObjContents.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIObj, Component, uiObjContents, IsHUDUI, active, panelDepth);

void UIObj::Initialize(int32_t depth) {
    // Made only once, so a second Initialize keeps the history. A screen without tabs never gets
    // one.
    if (!uiObjContents.empty() && !activeContents)
        activeContents.emplace();
    // An empty slot is skipped but still counts, so a tab's index stays equal to its place in
    // uiObjContents.
    for (size_t i = 0; i < uiObjContents.size(); ++i)
        if (const Ref<UIObjContents> tab = uiObjContents[i])
            tab->Initialize(int32_t(i), tab->Object());
    // The depth reaches the panel only if setData has given the object by now, which is why
    // overriding classes call the base last.
    if (CurrSceneUIObj)
        if (const Ref<Panel> panel = CurrSceneUIObj->Get<Panel>())
            panel->SetDepth(depth);
}

void UIObj::DeInitialize() {
    for (const Ref<UIObjContents>& tab : uiObjContents)
        if (tab)
            tab->DeInitializeContents();
}

void UIObj::ActivateUI() {
    setactivate(true);
}

void UIObj::DeActivateUI() {
    setactivate(false);
}

void UIObj::setData(UtilitySetting::E_SCENE_TYPE type, const Ref<SceneObject>& uiobj) {
    CurrSceneType = type;
    if (uiobj)
        CurrSceneUIObj = uiobj;
}

void UIObj::setactivate(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, CurrSceneUIObj);
}

bool UIObj::isValidUIContentsIndex(int32_t findIndex) const {
    // An empty slot counts as invalid, so callers may use the tab without another test.
    return findIndex >= 0 && findIndex < std::ssize(uiObjContents) && uiObjContents[findIndex];
}

Ref<UIObjContents> UIObj::FindCurrentActiveUIContents(int32_t index) const {
    return isValidUIContentsIndex(index) ? uiObjContents[index] : nullptr;
}

Ref<UIObjContents> UIObj::FindCurrentActiveUIContents(const std::string& name) const {
    return FindCurrentActiveUIContents(FindCurrentActiveUIContentsIndexByName(name));
}

int32_t UIObj::FindCurrentActiveUIContentsIndexByName(const std::string& name) const {
    // Every name contains the empty text, so without this test it would find the first tab that
    // has an object.
    if (!isValidUIContentsName(name))
        return -1;
    const auto found = std::ranges::find_if(uiObjContents, [&](const Ref<UIObjContents>& tab) {
        return tab && tab->CurrContentsObj && tab->CurrContentsObj->Name().find(name) != name.npos;
    });
    return found == uiObjContents.end() ? -1 : int32_t(found - uiObjContents.begin());
}

void UIObj::ActiveUIObjContentsOnlyOne(int32_t index) {
    // Tested before anything changes: a wrong index leaves the present tab showing instead of
    // hiding them all.
    if (!isValidUIContentsIndex(index))
        return;
    for (int32_t i = 0; i < std::ssize(uiObjContents); ++i)
        if (i == index)
            activateUIWithContents(i);
        else
            deActivateUIWithContents(i);
}

void UIObj::activateUIWithContents(int32_t index) {
    CurrentActiveContentsIndex = index;
    const Ref<UIObjContents> tab = FindCurrentActiveUIContents(index);
    if (!activeContents || !tab)
        return;
    // A tab shown again keeps its old place: visiting 0, 2, 1, 2 leaves the history 0, 2, 1.
    if (std::ranges::find(*activeContents, tab->CurrContentsIndex) == activeContents->end())
        activeContents->push_back(tab->CurrContentsIndex);
    tab->setActive(true);
}

void UIObj::deActivateUIWithContents(int32_t index) {
    if (const Ref<UIObjContents> tab = FindCurrentActiveUIContents(index))
        tab->setActive(false);
}

void UIObj::BackActiveUIObjContents() {
    if (!isValidUIContentsIndex(CurrentActiveContentsIndex) || !activeContents)
        return;
    // After visits to 0, 2, 1, 2 the present tab is 2; taking it out leaves 0, 1, so tab 1 is
    // shown. The next step back leads to 0, and the one after that hides it.
    std::erase(*activeContents, CurrentActiveContentsIndex);
    if (activeContents->empty())
        return deActivateUIWithContents(CurrentActiveContentsIndex);
    // This tab is in the history already, so showing it adds no entry, and it becomes the current
    // index for the next step back.
    ActiveUIObjContentsOnlyOne(activeContents->back());
}

void UIObj::ResetDataAllActiveUIContents() {
    for (const Ref<UIObjContents>& tab : uiObjContents)
        if (tab)
            tab->ResetData();
}
