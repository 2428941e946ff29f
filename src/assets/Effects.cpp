/*
 * Loads effects, drop items, clips and materials that are found by name rather than by number,
 * from three fixed bundles. Callers give the bare name and the loaders add the ending, except for
 * the enhance materials. Prefabs have a Create twin that copies them into the scene; clips and
 * materials are handed out as loaded, and only in bundle mode.
 */
#include "assets/Creating.h"
#include "engine/space/Clip.h"
#include "engine/space/Material.h"

using namespace engine;

Ref<Template> AssetLoad::CommonEffectLoad(const std::string& Name) {
    return Model("common_effect", Name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateCommonEffect(const std::string& Name) {
    return Create(CommonEffectLoad, "<color=red>Common Effect </color> Not Found : {0}", Name);
}

// Finds the same prefab as CommonEffectLoad; the Create twins differ only in the message, which
// tells which path asked.
Ref<Template> AssetLoad::CommonNameEffectLoad(const std::string& Name) {
    return Model("common_effect", Name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateCommonNameEffect(const std::string& Name) {
    return Create(CommonNameEffectLoad, "<color=red>Common Name Effect </color> Not Found : {0}", Name);
}

Ref<Template> AssetLoad::EffectBGLoad_New(const std::string& Name) {
    return Model("extraeffect", Name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateEffectBG_New(const std::string& Name) {
    return Create(EffectBGLoad_New, "<color=red>EffectBGLoad_New Effect </color> Not Found : {0}", Name);
}

// Shares its bundle with EffectBGLoad_New, so one name means the same prefab in both.
Ref<Template> AssetLoad::EffectPromoPrefabLoad(const std::string& name) {
    return Model("extraeffect", name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateEffectPromoPrefab(const std::string& name) {
    return Create(EffectPromoPrefabLoad, "<color=red>EffectPromoLoad Effect </color> Not Found : {0}", name);
}

Ref<Template> AssetLoad::DropItemPrefabLoad(const std::string& Name) {
    return Model("dropitems", Name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateDropItem(const std::string& Name) {
    return Create(DropItemPrefabLoad, "<color=red>DropItem </color> Not Found : {0}", Name);
}

Ref<Clip> AssetLoad::LoadCostumeCombineAnimation(const std::string& name) {
    return FromBundle<Clip>("common_effect", name + ".anim");
}

// Nothing is added to the name, so the caller has to give it just as the bundle knows it, with any
// ending it has.
Ref<Material> AssetLoad::GetEnhanceMaterialLoad(const std::string& assetName) {
    return FromBundle<Material>("common_effect", assetName);
}

Ref<Material> AssetLoad::GetEnhanceMaterialLoad_New(const std::string& assetName) {
    return GetEnhanceMaterialLoad(assetName);
}
