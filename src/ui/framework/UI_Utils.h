#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "rules/CharacterNames.h"

#include <array>
#include <string>

/// Small help for screens: making and placing them, and two tests of texts.
class UI_Utils {
public:
    static constexpr std::array ResourcePath{"Prefab/UI/", "Prefab/UI/Main/", "Prefab/UI/Sub/", "Prefab/UI/Temp/"};
    static constexpr std::array ResourceItemAtlas{"Atlas/ItemIcon_1", "Atlas/ItemIcon_2", "Atlas/ItemIcon_3",
                                                  "Atlas/ItemIcon_4"};

    /// The first folder whose path contains this; empty when there is none.
    static std::string ResourcePathCheck(const std::string& basePath);
    /// Nothing without either of them.
    static void AttachUI(const Ref<SceneObject>& p, const Ref<SceneObject>& c);
    /// From the content that comes with the program; missing when that has none.
    static Ref<SceneObject> CreateUI(const std::string& basePath, const std::string& name,
                                     const Ref<SceneObject>& parent = {});

    template <class T> static T& UIGetComponent(SceneObject& go) { return go.GetOrAdd<T>(); }
    template <class T> static std::string UIGetComponentName(const Ref<SceneObject>& go) {
        const Ref<T> component = go ? go->Get<T>() : nullptr;
        return component ? component->Class().name : "Null Component";
    }

    static bool IsContainKorLangauge(const std::string& text) { return UtilitySetting::CheckContainHangul(text); }
    static bool CheckingSpecialText(const std::string& text);
};
