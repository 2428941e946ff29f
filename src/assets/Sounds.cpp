/*
 * Builds bundle and file names for music, voices, hits and effects, and returns the clip found
 * there. Nearly all go through Load, which needs bundle mode and logs a miss; two call LoadAsset
 * directly and so can also find sounds in the resources folder without it. No clip is copied or
 * played here.
 */
#include "assets/Creating.h"
#include "engine/sound/SoundClip.h"

using namespace engine;

// Null is returned after the message, so callers have to check for it. With bundle mode off every
// call ends that way, even if the resources folder holds the sound.
static Ref<SoundClip> Load(const std::string& bundle, const std::string& name) {
    const Ref<SoundClip> clip = FromBundle<SoundClip>(bundle, name);
    if (!clip)
        Debug::Log("there is no sound " + bundle + "/" + name);
    return clip;
}

Ref<SoundClip> AssetLoad::BGMSoundLoad(const std::string& Data) {
    return Load("bgm", Data + ".ogg");
}

Ref<SoundClip> AssetLoad::ExtraSound(int32_t Data) {
    return Load("extrasound", Format("E_{0:D3}.ogg", Data));
}

Ref<SoundClip> AssetLoad::CharacterSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data) {
    return Load(Format("c_{0:D3}_{1:D3}_sound", Tribe, Gender),
                Format("C_{0:D3}_{1:D3}_{2:D3}.ogg", Tribe, Gender, Data));
}

// The type is not padded: tribe 1, gender 2, data 30, type 1 give C_001_002_030_1.ogg, in the same
// bundle as the single sounds.
Ref<SoundClip> AssetLoad::CharacterTwinSoundLoad(int32_t Tribe, int32_t Gender, int32_t Data, int32_t Type) {
    return Load(Format("c_{0:D3}_{1:D3}_sound", Tribe, Gender),
                Format("C_{0:D3}_{1:D3}_{2:D3}_{3}.ogg", Tribe, Gender, Data, Type));
}

Ref<SoundClip> AssetLoad::HitSoundLoad(int32_t Tribe, int32_t Gender, int32_t Weapon, int32_t HitSoundIndex) {
    return Load("hitsound", Format("H_{0:D3}_{1:D3}_{2:D3}_{3:D3}.ogg", Tribe, Gender, Weapon, HitSoundIndex));
}

// Sounds lie in the monster's own bundle, m007 for monster 7, next to its skins and effects.
Ref<SoundClip> AssetLoad::MonsterSoundLoad(int32_t MonsterIndex, int32_t Data) {
    return Load(Format("m{0:D3}", MonsterIndex), Format("M_{0:D3}_{1:D3}.ogg", MonsterIndex, Data));
}

Ref<SoundClip> AssetLoad::MonsterSoundLoad(int32_t MonsterIndex, int32_t Data, int32_t subIndex) {
    return Load(Format("m{0:D3}", MonsterIndex), Format("M_{0:D3}_{1:D3}_{2:D2}.ogg", MonsterIndex, Data, subIndex));
}

Ref<SoundClip> AssetLoad::NPCSoundLoad(int32_t NpcIndex, int32_t Data) {
    return Load(Format("n{0:D3}", NpcIndex), Format("N_{0:D3}_{1:D3}.ogg", NpcIndex, Data));
}

// The same file as ExtraSound, but found without bundle mode too, and without the message from
// Load on a miss.
Ref<SoundClip> AssetLoad::CommonSoundLoad(int32_t Data) {
    return LoadAsset<SoundClip>("extrasound", Format("E_{0:D3}.ogg", Data));
}

Ref<SoundClip> AssetLoad::EffectPromoOggLoad(const std::string& name) {
    return LoadAsset<SoundClip>("extraeffect", name + ".ogg");
}

// Unlike the other Create methods this makes no copy; it differs from EffectPromoOggLoad in
// needing bundle mode and logging a miss.
Ref<SoundClip> AssetLoad::CreateEffectPromoOgg(const std::string& name) {
    return Load("extraeffect", name + ".ogg");
}
