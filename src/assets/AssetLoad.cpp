/*
 * Finds game assets by name in their bundles, adding the bundle's name and the file's ending so
 * that callers need neither. Most methods are thin lookups; GetAtlasPrefab and GetMapTexture also
 * keep what they load in the global object, so later calls can share it.
 */
#include "assets/AssetLoad.h"

#include "assets/Creating.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/content/TextAsset.h"
#include "engine/draw/Atlas.h"

using namespace engine;

Ref<Bundle> AssetLoad::FindBundle(const std::string& bundleName) {
    const auto& open = Global().New_AssetBundles;
    // Only looks among bundles already open; a name that is not there gives nullptr and opens
    // nothing.
    auto found = open.find(bundleName);
    return found == open.end() ? nullptr : found->second.get();
}

Ref<TextAsset> AssetLoad::LoadLanguageBundle(const std::string& assetName) {
    return FromBundle<TextAsset>("stringtable", assetName + ".csv");
}

Ref<TextAsset> AssetLoad::CSVLoad(const std::string& Name) {
    // The kind of server picks the bundle, so the same table name can give different data on each.
    const bool extension = Contents().OnExtensionServer();
    return FromBundle<TextAsset>(extension ? "data2_csv" : "data_csv", Name + ".CSV");
}

Ref<TextAsset> AssetLoad::CommonCSVLoad(const std::string& Name) {
    return FromBundle<TextAsset>("common_csv", Name + ".CSV");
}

Ref<Template> AssetLoad::UIPrefabLoad(const std::string& Name) {
    return Model("uiprefab", Name + ".prefab");
}

Ref<SceneObject> AssetLoad::CreateUIPrefabLoad(const std::string& Name) {
    return Create(UIPrefabLoad, "<color=red>UI Prefab </color> Not Found : {0}", Name);
}

Ref<Template> AssetLoad::CreateUIPrefabLoad_NEW(const std::string& Name) {
    const Ref<Template> screen = FromBundle<Template>("uiprefab", Name + ".prefab");
    if (!screen)
        Debug::LogFormat("<color=red>UI Prefab </color> Not Found : {0}", Name);
    return screen;
}

Ref<Atlas> AssetLoad::UIAtlasLoad(const std::string& Name) {
    return LoadAsset<Atlas>("uiprefab", Name);
}

Ref<Atlas> AssetLoad::CreateUIAtlasLoad(const std::string& Name) {
    return LoadUIAtlas(Name);
}

Ref<Atlas> AssetLoad::LoadUIAtlas(const std::string& Name) {
    const Ref<Atlas> atlas = FromBundle<Atlas>("uiprefab", Name);
    if (!atlas)
        Debug::LogFormat("<color=red>UI Atlas </color> Not Found : {0}", Name);
    return atlas;
}

Ref<Atlas> AssetLoad::GetAtlasPrefab(const std::string& Name) {
    // The first empty slot ends the search and takes the newly loaded atlas; if loading fails, it
    // stays empty for the next try. A part of the asset's name is enough to match. With all slots
    // taken and no match, the result is empty.
    for (Ref<Atlas>& atlas : Global().mUI_ATLAS) {
        if (!atlas)
            return atlas = CreateUIAtlasLoad(Name);
        if (atlas->AssetName().find(Name) != std::string::npos)
            return atlas;
    }
    return {};
}

Ref<Texture> AssetLoad::LoadTexture(int32_t zoneIndex) {
    // The number is padded to three digits: zone 7 is Z007.png.
    return FromBundle<Texture>("uiprefab", Format("Z{0:D3}.png", zoneIndex));
}

Ref<Texture> AssetLoad::GetMapTexture(int32_t zoneIndex) {
    auto& maps = Global().mMap_Textures;
    if (const auto found = maps.find(zoneIndex); found != maps.end())
        return found->second;
    Ref<Texture> map = LoadTexture(zoneIndex);
    // A zone without a map of its own borrows that of zone 1. The test for 1 ends the recursion
    // when that is missing too.
    if (!map && zoneIndex != 1)
        map = GetMapTexture(1);
    // A borrowed map is kept under the zone that asked, so the next call finds it at once. A
    // failure is not kept and is tried again.
    if (map)
        maps[zoneIndex] = map;
    return map;
}
