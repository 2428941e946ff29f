/*
 * Marks the chosen tab by picture and tint. Backgrounds and captions are walked separately, so
 * their lengths may differ; an index outside them leaves every tab unchosen.
 */
#include "ui/framework/Tabs.h"

#include "engine/ui/Label.h"
#include "rules/Colours.h"

void DressTabs(const Array<Ref<Sprite>>& backgrounds, const Array<Ref<Label>>& captions, int32_t chosen,
               const Color& pale) {
    for (int32_t tab = 0; tab < backgrounds.Length(); ++tab)
        UtilitySetting::SET_SPRITE(backgrounds[tab], tab == chosen ? "UI_IMG_TAP_BG_ON" : "UI_IMG_TAP_BG_OFF");
    for (int32_t tab = 0; tab < captions.Length(); ++tab)
        if (captions[tab])
            captions[tab]->SetTint(tab == chosen ? Colours::White : pale);
}
