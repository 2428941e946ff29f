#include "boot/AssetLoad.h"

#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/TextAsset.h"

using namespace engine;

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
