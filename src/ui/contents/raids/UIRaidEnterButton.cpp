/*
 * Sets up the button of the open raid and sends the player there. Created places the picture and
 * its effect by the contents data; a click checks the entry rules and then either shows a refusal
 * or requests the move.
 */
#include "ui/contents/raids/UIRaidEnterButton.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/ZoneMove.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/RaidEntry.h"
#include "rules/RaidZones.h"
#include "ui/hud/UIInGame/IconLayout.h"

DESCRIBE(UIRaidEnterButton, Component, mImgBtn, mEffectBg, Onclick6thRaidButton);

void UIRaidEnterButton::Created() {
    const CONTENTS_DATA& layout = Data().GET_CONTENTS_DATA(510);
    if (mImgBtn) {
        mImgBtn->SetAtlas(Data().GetTextAtlas());
        LayOut(mImgBtn->Object(), layout.mScales);
    }
    if (mEffectBg)
        LayOut(mEffectBg->Object(), layout.mOptions);
}

void UIRaidEnterButton::Onclick6thRaidButton() {
    constexpr int32_t step = 3;
    const int32_t zone = UtilitySetting::GetZoneIndexRaidEnterDungeonIcon();
    int32_t refusal = UtilitySetting::GetRaidRefusal(zone);
    // Entry is allowed, but the zone is no sixth raid: the click ends without a message.
    if (refusal == 0 && !UtilitySetting::Is6thRaidZone(zone))
        return;
    // The shared rules are asked only if the first check passed, so an earlier refusal is not
    // overwritten.
    if (refusal == 0)
        refusal = UtilitySetting::GetSharedRaidRefusal(step);
    if (refusal != 0)
        return Global().SHOW_MESSAGE_1(refusal);
    Network().T_ZONE_1(ZoneMove::ToSixthRaid, zone, 0);
}
