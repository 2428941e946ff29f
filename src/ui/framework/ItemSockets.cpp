/*
 * Draws a frame and a jewel for each socket that the item may use, as far as the layout has
 * widgets for them, and hides the frames beyond. Whether the item takes jewels at all decides on
 * the group.
 */
#include "ui/framework/ItemSockets.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemUse.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

namespace {

void ShowJewel(const Ref<Sprite>& icon, int32_t jewel, float scale) {
    if (jewel == 0 || !icon)
        return SET_SPRITE(icon, "");
    SET_SPRITE(icon, Data().GetItemAtlas(jewel), GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(jewel)));
    icon->Object().SetScale(scale);
    icon->Object().SetPosition({0, 0, 0});
}

} // namespace

void ShowSockets(const Ref<SceneObject>& group, const Array<Ref<Sprite>>& frames, const Array<Ref<Sprite>>& jewels,
                 int32_t itemIndex, const Array<int32_t>& sockets, float jewelScale) {
    const bool open = sockets.Length() > 0 && itemIndex > 0 &&
                      (CHECK_CAN_JEWEL_INSTALL(itemIndex, false) || CHECK_CAN_PET_JEWEL_INSTALL(itemIndex));
    // The smaller number wins, so sockets is not read past its end: a limit of 4 with 3 sockets
    // shows frames 0 to 2.
    const int32_t limit = open ? std::min(GET_JEWEL_INSTALL_LIMIT(itemIndex), sockets.Length()) : 0;
    // For a closed item the loop is skipped; its frames keep their state under the hidden group.
    for (int32_t i = 0; open && i < std::min(frames.Length(), jewels.Length()); ++i) {
        if (i < limit) {
            SET_JEWEL_SLOT_SPRITE(frames[i], i, itemIndex);
            ShowJewel(jewels[i], sockets[i], jewelScale);
        }
        SET_ACTIVE_GAMEOBJECT(i < limit, frames[i]);
    }
    SET_ACTIVE_GAMEOBJECT(open, group);
}
