/*
 * Loads four background pictures when the panel is set up and shows the one whose index is asked
 * for.
 */
#include "boot/BGPanelUI.h"

#include "assets/AssetLoad.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Description.h"
#include "engine/ui/Picture.h"
#include "ui/framework/Scenes.h"

using namespace engine;

void BGPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    tex = Array<Ref<Texture>>(4);
    int place = 0;
    for (const char* name : {"BACKGROUND_001", "BACKGROUND_003", "BACKGROUND_004", "BACKGROUND_005"})
        tex[place++] = AssetLoad::LoadResource<Texture>(std::string("03_2DUI_IMAGE/M00_COMMON/") + name);
    setactivate(true);
    UIObj::Initialize(depth);
}

// Indices follow the order of loading, not the numbers in the names: 1 is BACKGROUND_003. An index
// of 4 or more is ignored, but a negative one is not caught.
void BGPanelUI::ChangeBgTexture(int32_t texIndex) {
    if (bgTex && texIndex < tex.Length())
        bgTex->SetTexture(tex[texIndex]);
}

DESCRIBE(BGPanelUI, UIObj, bgTex);
