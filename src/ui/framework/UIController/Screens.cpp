/*
 * Keeps the ordered list of registered screens and finds, shows, hides and destroys them by place
 * or by name. Screens enter through AddCurrentSceneUIPrefabs, which keeps names distinct, and
 * nearly all lookups by name go through FindNamed. The title scene addresses its screens by place,
 * so there the order of registration decides which screen an index means. closeAllUI and IsOpenUI
 * go over the same list but leave out the screens of the play display.
 */
#include "engine/base/Log.h"
#include "ui/framework/UIController.h"

#include "core/E_LOGIN_SCENE_STEP.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIObj.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/framework/popups/UISubPopupBase.h"

using namespace engine;

namespace {

constexpr int32_t CharacterSelection = 3, CharacterChange = 6; // places of the title scene's screens

// True for the whole run of steps from nickname to tribe, both included, so it depends on the
// order of the enum's values.
bool ChangesCharacter() {
    const E_LOGIN_SCENE_STEP step = Global().changeCharacterStep;
    return step >= E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE && step <= E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE;
}

bool Contains(const std::string& name, std::string_view part) {
    return name.find(part) != name.npos;
}

// Tests the screen, then its object, then the object's switch, because a registered screen may
// have lost its object.
bool IsShown(const Ref<UIObj>& screen) {
    return screen && screen->CurrSceneUIObj && screen->CurrSceneUIObj->Active();
}

} // namespace

bool UIController::isValidObj(const Ref<UIObj>& uiObj) {
    return uiObj && uiObj->CurrSceneUIObj;
}

bool UIController::isValidActivatedUIListIndex(int32_t findIndex) const {
    return findIndex >= 0 && findIndex < std::ssize(activatedUILists);
}

// Push orders count from 1, so size + 1 means the end: with three screens registered the order is
// 4 and the place 3.
void UIController::AddCurrentSceneUIPrefabs(const Ref<UIObj>& uiobj) {
    AddCurrentSceneUIPrefabs(int32_t(activatedUILists.size()) + 1, uiobj);
}

void UIController::AddCurrentSceneUIPrefabs(int32_t pushOrder, const Ref<UIObj>& uiobj) {
    if (pushOrder <= 0 || !isValidObj(uiobj))
        return;
    const std::string& name = uiobj->CurrSceneUIObj->Name();
    // FindNamed also accepts a name that merely contains this one. With "UIMapLarge" registered,
    // "UIMap" is refused and logged, since a later search for it could mean either; an equal name
    // is refused silently.
    if (const Ref<UIObj> holder = FindNamed(name)) {
        if (holder->CurrSceneUIObj->Name() != name)
            Log(name + " cannot be registered: " + holder->CurrSceneUIObj->Name() + " holds its name");
        return;
    }
    // Too large an order is cut to the end: with three screens, order 9 gives min(8, 3) = 3, while
    // order 1 gives the front.
    const ptrdiff_t place = std::min<ptrdiff_t>(pushOrder - 1, std::ssize(activatedUILists));
    activatedUILists.insert(activatedUILists.begin() + place, uiobj);
}

// Compares references, not names, and only takes the screen off the list; its object lives on.
void UIController::RemoveCurrentSceneUIPrefabs(const Ref<UIObj>& uiobj) {
    std::erase(activatedUILists, uiobj);
}

// An exact name wins wherever it stands; otherwise the first screen whose name contains the text
// is taken. The result has a live object, so callers read CurrSceneUIObj without a test.
Ref<UIObj> UIController::FindNamed(const std::string& name) const {
    if (!isValidActivatedUIListName(name))
        return {};
    Ref<UIObj> found;
    for (const Ref<UIObj>& screen : activatedUILists) {
        if (!isValidObj(screen))
            continue;
        if (screen->CurrSceneUIObj->Name() == name) // goes before those that only hold the name
            return screen;
        if (!found && Contains(screen->CurrSceneUIObj->Name(), name))
            found = screen;
    }
    return found;
}

Ref<UIObj> UIController::FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE,
                                                            const std::string& name) const {
    return FindNamed(name);
}

Ref<SceneObject> UIController::FindObject(const std::string& name) {
    // There may be no controller, and then the search finds nothing instead of failing.
    const Ref<UIController> screens = Instance();
    const Ref<UIObj> found = screens ? screens->FindNamed(name) : nullptr;
    return found ? found->CurrSceneUIObj : nullptr;
}

Ref<UIObj> UIController::FindCurrentSceneActivateUIObjByIndex(UtilitySetting::E_SCENE_TYPE, int32_t index) const {
    return isValidActivatedUIListIndex(index) ? activatedUILists[index] : nullptr;
}

int32_t UIController::FindCurrentSceneActivatNextUIObjIndexByIndex(int32_t index) const {
    // The index itself is tested too, as -1 would otherwise yield 0. With four screens, 2 gives 3,
    // and 3 gives -1.
    return index >= 0 && isValidActivatedUIListIndex(index + 1) ? index + 1 : -1;
}

void UIController::ActiveSceneUI(int32_t index) {
    // While the player changes a character, a request for place 3 opens place 6 instead.
    if (index == CharacterSelection && ChangesCharacter())
        index = CharacterChange;
    if (const auto screen = FindCurrentSceneActivateUIObjByIndex(UtilitySetting::E_SCENE_TYPE::TITLE, index))
        screen->ActivateUI();
}

void UIController::DeActiveSceneUI(int32_t prevIndex) {
    // Takes the index after the one to hide: 3 hides place 2, and 0 becomes -1, which finds
    // nothing.
    if (const auto screen = FindCurrentSceneActivateUIObjByIndex(UtilitySetting::E_SCENE_TYPE::TITLE, prevIndex - 1))
        screen->DeActivateUI();
}

void UIController::ContentsBackBtn(UtilitySetting::E_SCENE_TYPE, const std::string& name, int32_t) {
    if (const Ref<UIObj> screen = FindNamed(name))
        screen->BackActiveUIObjContents();
}

void UIController::ClearCurrentSceneActivateUIObjLists() {
    // The list is emptied before the first object is destroyed, so whatever that sets off sees no
    // half-destroyed screens and cannot disturb this loop.
    for (const Ref<UIObj>& screen : std::exchange(activatedUILists, {}))
        if (isValidObj(screen))
            SafeDestroy(screen->CurrSceneUIObj);
}

void UIController::closeAllUI() {
    CloseGachaListPopup();
    // Screens of the play display and those with "UIMap" in their name stay open. The others are
    // closed through the virtual DeActivateUI, so each does its own closing work.
    for (const Ref<UIObj>& screen : std::vector(activatedUILists)) // a screen may take itself out of the list
        if (IsShown(screen) && !screen->IsHUDUI && !Contains(screen->CurrSceneUIObj->Name(), "UIMap"))
            screen->DeActivateUI();
    CloseSmallPopups();
}

void UIController::CloseSmallPopups() {
    for (const Ref<UISubPopupBase>& small : Object().All<UISubPopupBase>(false))
        small->Close();
}

// The general popup does not count while QuestionsOfOthers is open. Unlike closeAllUI, this makes
// no exception for maps: a shown one counts unless it is marked IsHUDUI.
bool UIController::IsOpenUI() const {
    return (popup && !QuestionsOfOthers::IsOpen()) || IsDeadPopupOpen() || objQuitPopup ||
           std::ranges::any_of(activatedUILists,
                               [](const Ref<UIObj>& screen) { return IsShown(screen) && !screen->IsHUDUI; });
}
