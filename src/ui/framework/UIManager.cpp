/*
 * Finds or makes the one manager, keeps it across scenes, and fills its stack at the start with
 * three bare screens through UI_Prefab_Pool_Manager.
 */
#include "ui/framework/UIManager.h"

#include "core/Debug.h"
#include "engine/scene/Stage.h"
#include "ui/framework/UI_Prefab_Pool_Manager.h"
#include "ui/framework/popups/UIPrefabInfo.h"

using namespace engine;

UIManager& UIManager::Instance() {
    static Ref<UIManager> _Instance;
    if (!_Instance) {
        // A manager that already stands in a scene is preferred to making a second one.
        _Instance = FindInScenes<UIManager>();
        if (!_Instance)
            _Instance = Create("UIManager").Add<UIManager>();
        KeepAcrossScenes(_Instance->Object());
    }
    return *_Instance;
}

void UIManager::Started() {
    // The order here is the order on the stack, whatever the depths: E_CHANNEL ends on top, so
    // AsSignDepth then gives 4 + 2 = 6.
    const std::pair<UI_TYPE, int32_t> placeholders[] = {
        {UI_TYPE::E_CHARACTER_DETAIL_INFO, 6}, {UI_TYPE::E_BUNDLE_PATCH, 2}, {UI_TYPE::E_CHANNEL, 4}};
    for (const auto& [type, depth] : placeholders) {
        SceneObject& screen = Create("screen", Object());
        // Needed on each screen of the stack, since the depths are read and set through it without
        // a test.
        screen.Add<UIPrefabInfo>().SetDepth(depth);
        UI_Prefab_Pool_Manager::Add(type, screen);
    }
}

void UIManager::SetText() const {
    for (const Entry& entry : DicUIStack)
        if (entry.screen)
            Debug::LogFormat("Depth : {0}", entry.screen->Get<UIPrefabInfo>()->Depth());
}
