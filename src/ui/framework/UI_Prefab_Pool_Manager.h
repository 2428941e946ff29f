#pragma once

#include "engine/Engine.h"

enum class UI_TYPE : int32_t;

/// Changes the stack of screens that UIManager keeps.
class UI_Prefab_Pool_Manager {
public:
    /// On top. A type that is there already changes nothing.
    static void Add(UI_TYPE eType, const Ref<SceneObject>& go);
    static void Remove(UI_TYPE eType);
    /// Gives the screens new depths in their order: 2, and each twice the one below.
    static void DepthSort();
    /// The depth for another screen on top.
    static int32_t AsSignDepth();
    static void CreateUI(const std::string& basePath, const std::string& name);
};
