/*
 * Finds out what a request brought by comparing two snapshots of the current character's equipment
 * and inventory, slot by slot. TellWhatCame waits until the item lock is gone and then compares,
 * unless untold is set: then it leaves its snapshot there. KeepUntold opens that store, TellUntold
 * empties it and reports, ForgetUntold drops it. The older snapshot must come from CopyBelongings,
 * since slots are matched by its order.
 */
#include "ui/framework/Crafting.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/space/ClipPlayer.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemGain.h"
#include "ui/framework/UIController.h"

#include <algorithm>
#include <optional>
#include <ranges>

using namespace engine;

namespace {

/// What the player has asked for before he was led away.
struct Untold {
    std::vector<ITEM_FACTOR> before; // empty when he had not
    bool mayFail = false;            // then he reads so
};
// Being set is what counts, even with an empty before: TellWhatCame then stores its snapshot here
// instead of running a routine.
std::optional<Untold> untold; // while he is on his way

/// Experience tells costumes apart, but what is worn grows by itself.
bool IsBetter(const ITEM_FACTOR& now, const ITEM_FACTOR& before, bool isWorn) {
    const auto fitted = [&](int32_t socket) { return now.mSocketInfo[socket] > before.mSocketInfo[socket]; };
    return now.mIndex != before.mIndex || now.mDuplication > before.mDuplication || now.mImprove > before.mImprove ||
           now.mMelt > before.mMelt || now.mImproveSafeNum < before.mImproveSafeNum ||
           (!isWorn && now.mExperience != before.mExperience) ||
           std::ranges::any_of(std::views::iota(0, now.mSocketInfo.Length()), fitted);
}

std::vector<ITEM_FACTOR> Gains(const std::vector<ITEM_FACTOR>& before) {
    // CopyBelongings puts worn items first, so an index below this is a worn slot.
    const auto worn = size_t(UtilitySetting::GET_CURRENT_AVATAR().mEquipInfo.Length());
    std::vector<ITEM_FACTOR> gains = CopyBelongings();
    // Slots without a gain are only marked with index 0, since erasing them here would shift later
    // ones away from their partners in before. A stack grown from 3 to 5 keeps 5 - min(3, 4) = 2;
    // one item improved in place keeps 1 - min(1, 0) = 1, so it is still told. A slot with another
    // item than before keeps its full count.
    for (size_t i = 0; i < std::min(gains.size(), before.size()); ++i)
        if (!IsBetter(gains[i], before[i], i < worn))
            gains[i].mIndex = 0;
        else if (gains[i].mIndex == before[i].mIndex)
            gains[i].mDuplication -= std::min(before[i].mDuplication, gains[i].mDuplication - 1);
    std::erase_if(gains, [](const ITEM_FACTOR& item) { return item.mIndex == 0; });
    return gains;
}

void Tell(const std::vector<ITEM_FACTOR>& before, bool mayFail) {
    if (!UtilitySetting::TellGains(Gains(before)) && mayFail)
        Global().SHOW_MESSAGE_1(990520);
}

Routine TellOnceAnswered(std::vector<ITEM_FACTOR> before) {
    const double began = GameTime();
    co_await Until([] { return !Network().CHECK_NETWORK_LOCK_FOR_ITEM(); });
    // After a wait of LongestWait or more nothing is told, not even the message for a failure.
    if (GameTime() - began < S02_NETWORK_OBJECT::LongestWait)
        Tell(before, true);
}

} // namespace

std::vector<ITEM_FACTOR> CopyBelongings() {
    std::vector<ITEM_FACTOR> items;
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    for (const Array<ITEM_FACTOR>& place : {own.mEquipInfo, own.mInventoryInfo})
        for (const ITEM_FACTOR& item : place)
            items.push_back(CopyOf(item));
    return items;
}

void TellWhatCame(std::vector<ITEM_FACTOR> before) {
    if (untold)
        untold = {std::move(before), true};
    else if (const Ref<UIController> screens = UIController::Instance())
        screens->Run(TellOnceAnswered(std::move(before)));
}

void KeepUntold() {
    untold.emplace();
    // With no request out, before stays empty, and TellUntold says nothing unless TellWhatCame
    // fills it meanwhile.
    if (Network().CHECK_NETWORK_LOCK_FOR_ITEM())
        untold->before = CopyBelongings();
}

void TellUntold() {
    // Taking the request out also unsets untold, so later calls of TellWhatCame wait for their
    // answer by themselves again.
    const std::optional<Untold> request = std::exchange(untold, std::nullopt);
    if (request && !request->before.empty())
        Tell(request->before, request->mayFail);
}

void ForgetUntold() {
    untold.reset();
}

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
    // The count is not compared: a stack that has shrunk or grown still passes as the chosen one.
    return (grows || now.mExperience == chosen.mExperience) && now.mIndex == chosen.mIndex &&
           now.mImprove == chosen.mImprove && now.mMelt == chosen.mMelt &&
           std::ranges::equal(now.mSocketInfo, chosen.mSocketInfo);
}
