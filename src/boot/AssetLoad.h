#pragma once

#include "engine/content/Resources.h"

namespace engine {
class Atlas;
class SoundClip;
class TextAsset;
class Texture;
} // namespace engine

/// Finds the game's assets, by bundle and name. Each answers at once; what is not there is missing.
class AssetLoad {
public:
    /// Missing while no bundle of that name is open.
    static engine::Ref<engine::Bundle> FindBundle(const std::string& bundleName);
    /// From the bundle, or else from the folder of its name among the resources.
    template <class Kind>
    static engine::Ref<Kind> LoadAsset(const std::string& bundleName, const std::string& assetName) {
        if (engine::Ref<engine::Bundle> bundle = FindBundle(bundleName))
            if (engine::Ref<Kind> asset = bundle->Load<Kind>(assetName))
                return asset;
        return engine::Resources().Load<Kind>(bundleName + "/" + assetName);
    }

    static engine::Ref<engine::Atlas> LoadUIAtlas(const std::string& Name);
    /// The map of a zone's resources, or that of the first when it has none.
    static engine::Ref<engine::Texture> GetMapTexture(int32_t zoneIndex);

    /// A string table: "str_table_" and the language's ending.
    static engine::Ref<engine::TextAsset> LoadLanguageBundle(const std::string& assetName);
    /// A data table of the chosen kind of server.
    static engine::Ref<engine::TextAsset> CSVLoad(const std::string& Name);
    /// A data table that all kinds of servers share.
    static engine::Ref<engine::TextAsset> CommonCSVLoad(const std::string& Name);

    // Sounds

    static engine::Ref<engine::SoundClip> BGMSoundLoad(const std::string& Data);
    static engine::Ref<engine::SoundClip> ExtraSound(int32_t Data);
    static engine::Ref<engine::SoundClip> CharacterSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data);
    /// One of the two sounds that some motions have.
    static engine::Ref<engine::SoundClip> CharacterTwinSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data,
                                                                 int32_t Type);
    static engine::Ref<engine::SoundClip> HitSoundLoad(int32_t Tribe, int32_t Gender, int32_t Weapon,
                                                       int32_t HitSoundIndex);
    static engine::Ref<engine::SoundClip> MonsterSoundLoad(int32_t MonsterIndex, int32_t Data);
    static engine::Ref<engine::SoundClip> MonsterSoundLoad(int32_t MonsterIndex, int32_t Data, int32_t subIndex);
    static engine::Ref<engine::SoundClip> NPCSoundLoad(int32_t NpcIndex, int32_t Data);
};
