#pragma once

#include "engine/Engine.h"

/// What the ground of the tribes' battle for one place shows of it.
class YongpokjinObjectManager : public Component {
public:
    Ref<SceneObject> Eff_Yongpokjin, Eff_Yongpokjin_Start, Eff_Yongpokjin_Loop, Eff_Yongpokjin_End;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowState();
    void OnServer_DragonCombat_Occupation_Start();
    void OnServer_DragonCombat_Occupation_RemainTime(int32_t remainTime);
    void OnServer_DragonCombat_Occupation_Fail();
    void OnServer_DragonCombat_Occupation_Sucess();
};
