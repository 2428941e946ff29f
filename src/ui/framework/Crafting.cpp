#include "ui/framework/Crafting.h"

#include "engine/space/ClipPlayer.h"

#include <algorithm>

using namespace engine;

Routine PlayThrough(Ref<ClipPlayer> player, const char* clip) {
    if (!player || !player->Has(clip))
        co_return;
    player->Stop();
    player->Play(clip);
    co_await Seconds(player->Length(clip));
    co_await EndOfFrame(); // its last moment shows, however slow the frames are
}

bool IsStillThere(const SELECT_ITEM_DATA& place, const ITEM_FACTOR& chosen) {
    const ITEM_FACTOR now = place.GET_ITEM_FACTOR();
    const bool grows = place.isEquip; // by itself
    return (grows || now.mExperience == chosen.mExperience) && now.mIndex == chosen.mIndex &&
           now.mImprove == chosen.mImprove && now.mMelt == chosen.mMelt &&
           std::ranges::equal(now.mSocketInfo, chosen.mSocketInfo);
}
