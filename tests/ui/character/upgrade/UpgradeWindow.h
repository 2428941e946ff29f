#pragma once

#include "core/BroadCastMessenger.h"
#include "core/SELECT_ITEM_DATA.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "tests/ui/character/CharacterWindow.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/character/upgrade/UIChar_Upward.h"
#include "ui/items/info/ItemDeed.h"
#include "ui/items/inventory/UIInven_EffectEnhance.h"

/// The character window's pages that make items better, for somebody who can afford it.
class UpgradeWindow : public CharacterWindow {
protected:
    UpgradeWindow() {
        own.mLevel = player.AvatarInfo.mLevel = 160;
        own.mInventorySilverMoney = 10000000;
        player.AvatarInfo.mLifeInfo[1] = 100;
    }

    /// As the tab's button does.
    void Open(UpgradePanel& page, SELECT_ITEM_DATA item) {
        page.Reset(0);
        page.OnSelectInvenItem(item);
        page.Object().SetActive(true);
    }
    /// Whole numbers of what was sent, by message.
    std::vector<std::vector<int32_t>> Sent(size_t count) {
        std::vector<std::vector<int32_t>> requests;
        for (const auto& request : server.TakeRequests(count)) {
            std::vector<int32_t>& numbers = requests.emplace_back();
            for (size_t at = 0; at + 4 <= request.bytes.size(); at += 4)
                numbers.push_back(request.At<int32_t>(int(at)));
        }
        Network().Free(~0);
        return requests;
    }
    static void Pass(float seconds) {
        constexpr float frame = 0.1f; // a much longer one would be cut
        for (float passed = 0; passed < seconds; passed += frame)
            engine::RunFrame(frame);
    }
    /// Until the clip has ended and the card shows.
    static void LetPlay() { Pass(1.5f); }

    UIEquiment_new& tab = *window.equipMentContents;
    UIChar_Enhance& enhancing = *tab.EnhanceInfo;
    UIChar_Upward& raising = *tab.UpwardInfo;
    UIChar_Melt& smelting = *tab.MeltInfo;
};
