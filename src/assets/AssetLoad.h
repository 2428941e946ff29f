#pragma once

#include "core/Debug.h"
#include "engine/Engine.h"
#include "engine/content/Resources.h"

/// Finds the game's assets, by bundle and name. Each answers at once; what is not there is missing.
/// Create... gives a new object in the scene; whoever asks for it places and destroys it.
class AssetLoad {
public:
    /// Missing while no bundle of that name is open.
    static Ref<engine::Bundle> FindBundle(const std::string& bundleName);
    /// From the bundle, or else from the folder of its name among the resources.
    template <class Kind> static Ref<Kind> LoadAsset(const std::string& bundleName, const std::string& assetName) {
        Debug::LogFormat("{0} {1}", bundleName, assetName);
        if (Ref<engine::Bundle> bundle = FindBundle(bundleName))
            if (Ref<Kind> asset = bundle->Load<Kind>(assetName))
                return asset;
        return engine::Resources().Load<Kind>(bundleName + "/" + assetName);
    }

    template <class Kind> static Ref<Kind> LoadResource(const std::string& resPath) {
        return engine::Resources().Load<Kind>(resPath);
    }

    // Screens and their pictures

    static Ref<Template> UIPrefabLoad(const std::string& Name);
    static Ref<SceneObject> CreateUIPrefabLoad(const std::string& Name);
    static Ref<Template> CreateUIPrefabLoad_NEW(const std::string& Name); // to be copied by the caller
    static Ref<Atlas> UIAtlasLoad(const std::string& Name);
    // All users of an atlas share it
    static Ref<Atlas> CreateUIAtlasLoad(const std::string& Name);
    static Ref<Atlas> LoadUIAtlas(const std::string& Name);
    /// One in use whose name contains this, or else a new one.
    static Ref<Atlas> GetAtlasPrefab(const std::string& Name);
    static Ref<Texture> LoadTexture(int32_t zoneIndex);
    /// The map of a zone's resources, or that of the first when it has none.
    static Ref<Texture> GetMapTexture(int32_t zoneIndex);

    // Tables

    /// A string table: "str_table_" and the language's ending.
    static Ref<TextAsset> LoadLanguageBundle(const std::string& assetName);
    /// A data table of the chosen kind of server.
    static Ref<TextAsset> CSVLoad(const std::string& Name);
    /// A data table that all kinds of servers share.
    static Ref<TextAsset> CommonCSVLoad(const std::string& Name);

    // Sounds

    static Ref<SoundClip> BGMSoundLoad(const std::string& Data);
    static Ref<SoundClip> ExtraSound(int32_t Data);
    static Ref<SoundClip> CharacterSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data);
    /// One of the two sounds that some motions have.
    static Ref<SoundClip> CharacterTwinSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data, int32_t Type);
    static Ref<SoundClip> HitSoundLoad(int32_t Tribe, int32_t Gender, int32_t Weapon, int32_t HitSoundIndex);
    static Ref<SoundClip> MonsterSoundLoad(int32_t MonsterIndex, int32_t Data);
    static Ref<SoundClip> MonsterSoundLoad(int32_t MonsterIndex, int32_t Data, int32_t subIndex);
    static Ref<SoundClip> NPCSoundLoad(int32_t NpcIndex, int32_t Data);
    static Ref<SoundClip> CommonSoundLoad(int32_t Data);
    static Ref<SoundClip> EffectPromoOggLoad(const std::string& name);
    static Ref<SoundClip> CreateEffectPromoOgg(const std::string& name);

    // Characters. On battle fields all look and move like the second tribe.

    static Ref<Clip> CharacterAnimationLoad(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex,
                                            int32_t vehicleType);
    static Ref<Template> CharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data);
    static Ref<SceneObject> CreateCharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data);
    /// Vagabonds (1) have some parts of their own.
    static Ref<Template> CharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Vagabond, int32_t Part, int32_t Data);
    static Ref<SceneObject> CreateCharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Vagabond, int32_t Part,
                                                    int32_t Data);
    /// Of a game master.
    static Ref<Template> YoungJaCharacterSkinLoad(int32_t Part);
    static Ref<SceneObject> CreateYoungJaCharacterSkinLoad(int32_t Part);
    /// There is one for the fourth costume only.
    static Ref<Template> CharacterEventSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data);
    static Ref<SceneObject> CreateCharacterEventSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data);
    static Ref<Template> CharacterEffectLoad(int32_t Tribe, int32_t Gender, int32_t Data, bool isVagabond);
    static Ref<SceneObject> CreateCharacterEffectLoad(int32_t Tribe, int32_t Gender, int32_t Data, bool isVagabond);
    static Ref<Template> CharacterBulletEffectLoad(int32_t Tribe, int32_t Gender, int32_t Type, int32_t Data);
    static Ref<SceneObject> CreateCharacterBulletEffectLoad(int32_t Tribe, int32_t Gender, int32_t Type, int32_t Data);
    /// The effect of an attack or skill on horseback; empty when the motion has none.
    static std::string GetRidingCharSkillEffectName(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                    int32_t SkillIndex);
    static Ref<Template> RidingCharSkillEffectLoad(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                   int32_t SkillIndex);
    static Ref<SceneObject> CreateRidingCharSkillEffectLoad(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                            int32_t SkillIndex);
    static std::string GetAdjustWeaponEffectName(const std::string& path, int32_t tribe, int32_t weaponType,
                                                 int32_t weaponID, int32_t attachParts);
    static Ref<Template> WeaponEffectLoad(int32_t tribe, int32_t weaponType, int32_t weaponID, int32_t weaponEffectID,
                                          int32_t vagabond, int32_t attachParts);
    /// Mind the order: the effect goes before the weapon here.
    static Ref<SceneObject> CreateWeaponEffect(int32_t tribe, int32_t weaponType, int32_t weaponEffectID,
                                               int32_t weaponID, int32_t vagabond, int32_t attachParts);

    // Monsters and NPCs

    static Ref<Clip> MonsterAnimationLoad(int32_t mobIndex, int32_t motionIndex);
    static Ref<Template> MonsterSkinLoad(int32_t Data, int32_t index);
    static Ref<SceneObject> CreateMonsterSkinLoad(int32_t Data, int32_t index);
    static Ref<Template> MonsterEffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<SceneObject> CreateMonsterEffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<Template> MonsterEffectLoad(int32_t Data, int32_t EffectIndex, int32_t EffectSubIndex);
    static Ref<SceneObject> CreateMonsterEffectLoad(int32_t Data, int32_t EffectIndex, int32_t EffectSubIndex);
    static Ref<Template> MonsterBullet_01_EffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<SceneObject> CreateMonsterBullet_01_EffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<Template> MonsterBullet_02_EffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<SceneObject> CreateMonsterBullet_02_EffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<Template> MonsterBulletDamageEffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<SceneObject> CreateMonsterBulletDamageEffectLoad(int32_t Data, int32_t EffectIndex);
    static Ref<Clip> NPCAnimationLoad(int32_t npcIndex, int32_t motionIndex);
    static Ref<Template> NPCSkinLoad(int32_t Data);
    static Ref<SceneObject> CreateNPCSkinLoad(int32_t Data);
    static Ref<Template> NPCEffectLoad(int32_t Data, int32_t EffectIndex, int32_t subIndex);
    static Ref<SceneObject> CreateNPCEffectLoad(int32_t Data, int32_t EffectIndex, int32_t subIndex);

    // Pets and soul animals

    static constexpr int32_t ANIMAL_EQUIP_SADDLE = 2;
    static Ref<Template> PetSkinLoad(int32_t PetType, int32_t Data);
    static Ref<SceneObject> CreatePetSkinLoad(int32_t PetType, int32_t Data);
    static Ref<Clip> AnimalAnimationLoad(int32_t animalIndex, int32_t animalLevel, int32_t motionIndex);
    static Ref<Template> AnimalSkinLoad(int32_t AnimalType, int32_t AnimalLevel);
    static Ref<SceneObject> CreateAnimalSkinLoad(int32_t AnimalType, int32_t AnimalLevel);
    // Animals 33 to 37 wear nothing
    static Ref<Template> AnimalItemSkinLoad(int32_t animalType, int32_t AnimalLevel, int32_t itemType);
    static Ref<SceneObject> CreateAnimalItemSkinLoad(int32_t animalType, int32_t AnimalLevel, int32_t itemType);
    static Ref<Template> AnimalSaddleSkinLoad(int32_t animalType, int32_t animalLv, int32_t tribeType);
    static Ref<SceneObject> CreateAnimalSaddleSkinLoad(int32_t animalType, int32_t animalLv, int32_t tribeType);

    // Effects that all share

    static Ref<Template> CommonEffectLoad(const std::string& Name);
    static Ref<SceneObject> CreateCommonEffect(const std::string& Name);
    static Ref<Template> CommonNameEffectLoad(const std::string& Name);
    static Ref<SceneObject> CreateCommonNameEffect(const std::string& Name);
    static Ref<Clip> LoadCostumeCombineAnimation(const std::string& name);
    static Ref<Material> GetEnhanceMaterialLoad(const std::string& assetName);
    static Ref<Material> GetEnhanceMaterialLoad_New(const std::string& assetName);
    static Ref<Template> EffectBGLoad_New(const std::string& Name);
    static Ref<SceneObject> CreateEffectBG_New(const std::string& Name);
    static Ref<Template> EffectPromoPrefabLoad(const std::string& name);
    static Ref<SceneObject> CreateEffectPromoPrefab(const std::string& name);
    static Ref<Template> DropItemPrefabLoad(const std::string& Name);
    static Ref<SceneObject> CreateDropItem(const std::string& Name);

    // Zones, by the number of their resources

    static Ref<Template> ZoneLoad(int32_t resources);
    /// By the zone's own number: several zones can share their resources.
    static Ref<SceneObject> CreateZoneLoad(int32_t ZoneIndex);
    static Ref<Material> ZoneSkyMatLoad(int32_t ZoneNumber);
    static Ref<Texture> ZoneLightTexture2DLoad(int32_t ZoneNumber, int32_t number);
    static std::string ZoneLightJSONDataLoadToPath(int32_t ZoneNumber);
};
