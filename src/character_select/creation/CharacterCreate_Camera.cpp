/*
 * Moves the camera between its two places and starts the scenery of a tribe. Both jobs end in
 * Play, which rewinds a group of tweens and then lets them run. Tweens that are not set are
 * skipped, so a scene may lack some of them.
 */
#include "character_select/creation/CharacterCreate_Camera.h"

#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Tween.h"

using namespace engine;

DESCRIBE(CharacterCreate_Camera, Component, Vec3CameraNormal, Vec3CameraCreate, TPCamera, TPMagyoSmog_Big,
         TPMagyoSmog_Small, TPSapa_BackFog, TPSapa_FrontFog, TPJeongpa_Fog, TAMagyoSky_1, TAMagyoSky_2,
         TASapa_LightYellow, TASapa_EffLensFlare, TAJeongpa_Eff1, TAJeongpa_Eff2, TRSapa_EffLensFlare,
         TRJeongpa_MoonLight, TSJeongpa_MoonBack);

// The camera starts at the creation place, whatever position the scene gave it.
void CharacterCreate_Camera::Created() {
    Object().SetPosition(Vec3CameraCreate);
}

void CharacterCreate_Camera::Move(const Vec3& from, const Vec3& to) {
    if (!TPCamera)
        return;
    // One tween serves both directions, so its ends are written anew before each move.
    TPCamera->from = from;
    TPCamera->to = to;
    Play({TPCamera});
}

/// All start together.
void CharacterCreate_Camera::Play(std::initializer_list<Ref<Tween>> tweens) {
    // The whole group is stopped and rewound before the first tween is enabled, so none runs ahead
    // of the others.
    for (const Ref<Tween>& tween : tweens)
        if (tween) {
            tween->SetEnabled(false);
            tween->Reset();
        }
    for (const Ref<Tween>& tween : tweens)
        if (tween)
            tween->SetEnabled(true);
}

// The numbers are those of S15_GAME_DEF. Any other value leaves the running scenery alone.
void CharacterCreate_Camera::PlayTribeBGAnimation(int32_t tribe) {
    if (tribe == S15_GAME_DEF::JeongPa)
        PlayJeongpaAnimaiton();
    else if (tribe == S15_GAME_DEF::Sapa)
        PlaySapaAnimaiton();
    else if (tribe == S15_GAME_DEF::MaGyo)
        PlayMagyoAnimaiton();
}

void CharacterCreate_Camera::PlayMagyoAnimaiton() {
    Play({TAMagyoSky_1, TAMagyoSky_2, TPMagyoSmog_Big, TPMagyoSmog_Small});
}

void CharacterCreate_Camera::PlaySapaAnimaiton() {
    Play({TASapa_LightYellow, TASapa_EffLensFlare, TPSapa_BackFog, TPSapa_FrontFog, TRSapa_EffLensFlare});
}

void CharacterCreate_Camera::PlayJeongpaAnimaiton() {
    Play({TAJeongpa_Eff1, TAJeongpa_Eff2, TPJeongpa_Fog, TRJeongpa_MoonLight, TSJeongpa_MoonBack});
}
