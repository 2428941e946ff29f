/*
 * Looks up assets by bundle and name, first in the global map of open bundles and then among the
 * resources. The loaders differ in the bundle they name and in whether they need bundle mode at
 * all. Map textures are also kept in a global map by zone.
 */
#include "boot/AssetLoad.h"

#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/content/TextAsset.h"
#include "engine/draw/Atlas.h"

using namespace engine;

// The map stays the owner, so the result is of use only as long as the bundle remains there.
Ref<Bundle> AssetLoad::FindBundle(const std::string& bundleName) {
    const auto& open = S01_GLOBAL_OBJECT::Instance().New_AssetBundles;
    auto found = open.find(bundleName);
    return found == open.end() ? nullptr : found->second.get();
}

Ref<TextAsset> AssetLoad::LoadLanguageBundle(const std::string& assetName) {
    if (!S00_APP_DEF::ASSET_BUNDLE_MODE)
        return {};
    return LoadAsset<TextAsset>("stringtable", assetName + ".csv");
}

Ref<TextAsset> AssetLoad::CSVLoad(const std::string& Name) {
    const bool extension = S03_DATA_OBJECT::Instance().ServerType() == E_SERVER_TYPE::EXTENSION_SERVER;
    return LoadAsset<TextAsset>(extension ? "data2_csv" : "data_csv", Name + ".CSV");
}

Ref<TextAsset> AssetLoad::CommonCSVLoad(const std::string& Name) {
    return LoadAsset<TextAsset>("common_csv", Name + ".CSV");
}

Ref<Atlas> AssetLoad::LoadUIAtlas(const std::string& Name) {
    return S00_APP_DEF::ASSET_BUNDLE_MODE ? LoadAsset<Atlas>("uiprefab", Name) : nullptr;
}

// Zone 7 asks for "Z007.png". The answer is stored under the zone's own number even if it is the
// first zone's map or missing, so a second call does not search again.
Ref<Texture> AssetLoad::GetMapTexture(int32_t zoneIndex) {
    auto& maps = S01_GLOBAL_OBJECT::Instance().mMap_Textures;
    if (const auto found = maps.find(zoneIndex); found != maps.end())
        return found->second;
    Ref<Texture> map =
        S00_APP_DEF::ASSET_BUNDLE_MODE ? LoadAsset<Texture>("uiprefab", Format("Z{0:D3}.png", zoneIndex)) : nullptr;
    // Leaving out zone 1 ends the recursion when the first map is missing as well.
    if (!map && zoneIndex != 1)
        map = GetMapTexture(1);
    return maps[zoneIndex] = map;
}
