#pragma once

#include "engine/Engine.h"

#include <initializer_list>

namespace engine {
class TweenAlpha;
class TweenPosition;
class TweenRotation;
class TweenScale;
} // namespace engine

/// On the camera of the character screens: its two places, and the moving scenery of each tribe.
class CharacterCreate_Camera : public Component {
public:
    void CameraNormalToCreate() { Move(Vec3CameraNormal, Vec3CameraCreate); }
    void CameraCreateToNormal() { Move(Vec3CameraCreate, Vec3CameraNormal); }

    /// Starts one tribe's scenery from its beginning. Vagabonds have none of their own.
    void PlayTribeBGAnimation(int32_t tribe);
    void PlayMagyoAnimaiton();
    void PlaySapaAnimaiton();
    void PlayJeongpaAnimaiton();

    static void Describe(Description& d);

private:
    void Created() override;
    void Move(const Vec3& from, const Vec3& to);
    static void Play(std::initializer_list<Ref<Tween>> tweens);

    Vec3 Vec3CameraNormal{-0.0080003f, 0.819997f, 4.450012f}, Vec3CameraCreate{-0.0080003f, 0.74f, 3.26f};
    Ref<engine::TweenPosition> TPCamera;
    Ref<engine::TweenPosition> TPMagyoSmog_Big, TPMagyoSmog_Small, TPSapa_BackFog, TPSapa_FrontFog, TPJeongpa_Fog;
    Ref<engine::TweenAlpha> TAMagyoSky_1, TAMagyoSky_2, TASapa_LightYellow, TASapa_EffLensFlare, TAJeongpa_Eff1,
        TAJeongpa_Eff2;
    Ref<engine::TweenRotation> TRSapa_EffLensFlare, TRJeongpa_MoonLight;
    Ref<engine::TweenScale> TSJeongpa_MoonBack;
};
