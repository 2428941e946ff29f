/*
 * Gives the shared atlas only to sprites that have none; the first function's answer tells the
 * second whether it may set the picture too.
 */
#include "ui/framework/ScreenAtlas.h"

#include "assets/AssetLoad.h"
#include "engine/draw/Atlas.h"
#include "engine/ui/Sprite.h"

bool WearScreenAtlas(const Ref<Sprite>& sprite) {
    if (!sprite || sprite->Atlas())
        return false;
    sprite->SetAtlas(AssetLoad::GetAtlasPrefab("Nimbo_UI2_Atlas"));
    return true;
}

void WearScreenAtlas(const Ref<Sprite>& sprite, std::string_view picture) {
    if (WearScreenAtlas(sprite))
        sprite->SetSprite(picture);
}
