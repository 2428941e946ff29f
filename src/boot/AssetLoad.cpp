#include "boot/AssetLoad.h"

#include "engine/base/Log.h"

engine::Ref<engine::Bundle> AssetLoad::FindBundle(const std::string&) {
    NOT_BUILT();
}

engine::Ref<engine::TextAsset> AssetLoad::LoadLanguageBundle(const std::string&) {
    NOT_BUILT();
}

engine::Ref<engine::TextAsset> AssetLoad::CSVLoad(const std::string&) {
    NOT_BUILT();
}
