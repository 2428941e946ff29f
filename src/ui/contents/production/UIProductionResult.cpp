/*
 * Gathers the produced items, merges repeats and shows them as a centred row with a title, a clip
 * and a sound. PushItem fills m_dicResult, SetResultItem and ArrangeResults read it, and Reset
 * empties it. Items therefore have to be pushed before SetResultItem fills the slots and before
 * Shown lays out the row, which takes its width from the size of the list.
 */
#include "ui/contents/production/UIProductionResult.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScreenRoot.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/contents/production/UIProduction.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIProductionResult, Component, m_objectResultParent, m_itemResult, m_labelResult, m_labelCount, m_labelTitle,
         Reset);

namespace {

constexpr int32_t Best = 4;

// Grade alone is not enough: index, improvement and melt all have to match the same listed result.
bool IsNews(const std::vector<ITEM_PRODUCT_INFO_RATE>& listed, const ITEM_FACTOR& item) {
    return GetItemGrade(item.mIndex) == Best && std::ranges::any_of(listed, [&](const ITEM_PRODUCT_INFO_RATE& result) {
               return result.mResult_Index == item.mIndex && result.mResult_Improve == item.mImprove &&
                      result.mResult_Melt == item.mMelt;
           });
}

} // namespace

void UIProductionResult::PushItem(const Array<ITEM_FACTOR>& itemFactor) {
    for (const ITEM_FACTOR& item : itemFactor) {
        if (item.mIndex == 0)
            continue;
        // Melt is not compared, so an entry keeps the melt of the first item pushed. Amounts of 2
        // and 3 with the same index and improvement become one entry of 5.
        const auto same = std::ranges::find_if(m_dicResult, [&](const ITEM_FACTOR& known) {
            return known.mIndex == item.mIndex && known.mImprove == item.mImprove;
        });
        if (same == m_dicResult.end())
            m_dicResult.push_back(item);
        else
            same->mDuplication += item.mDuplication;
    }
}

void UIProductionResult::ShowItem(int32_t slot, const ITEM_FACTOR& item) {
    if (slot < m_itemResult.Length() && m_itemResult[slot])
        m_itemResult[slot]->SetItemData(item.mIndex, std::to_string(item.mDuplication), item.mImprove, item.mMelt,
                                        false, ITEM_EXTENSIONS::Get_Atlas(item));
    if (slot < m_labelResult.Length())
        SET_LABEL_FIXCOLOR(m_labelResult[slot], ITEM_EXTENSIONS::GetName(item));
    if (slot >= m_labelCount.Length())
        return;
    SET_LABEL_FIXCOLOR(m_labelCount[slot], VDStringTable::Get(10893, item.mDuplication));
    SET_ACTIVE_GAMEOBJECT(!isDuplication(item.mIndex), m_labelCount[slot]); // others tell it in the slot
}

void UIProductionResult::SetResultItem(int32_t nMakeCount,
                                       const std::vector<ITEM_PRODUCT_INFO_RATE>& listBroadCasting) {
    constexpr int32_t gained = 2, inAmounts = 2;
    SET_LABEL_FIXCOLOR(m_labelTitle,
                       nMakeCount < 2 ? VDStringTable::Get(12453) : VDStringTable::Get(12454, nMakeCount));
    // Entries beyond the slots are left out: with 7 entries and 5 slots, the last two are neither
    // shown nor looked at for the news.
    const int32_t shown = std::min(int32_t(m_dicResult.size()), m_objectResultParent.Length());
    int32_t news = 0, told = 0;
    for (int32_t slot = 0; slot < m_objectResultParent.Length(); ++slot) {
        SET_ACTIVE_GAMEOBJECT(slot < shown, m_objectResultParent[slot]);
        if (slot >= shown)
            continue;
        const ITEM_FACTOR& item = m_dicResult[size_t(slot)];
        ShowItem(slot, item);
        if (IsNews(listBroadCasting, item)) {
            news = item.mIndex;
            told += item.mDuplication;
        }
    }
    // One message at most goes out for a whole result, however many slots matched.
    if (news != 0)
        Network().T_NEWS(gained, news, inAmounts, told, -1);
}

void UIProductionResult::Reset() {
    m_dicResult.clear();
    // The list is emptied in either case, but the window is reset only when the clip is not
    // running.
    if (m_uiProduction && !m_bIsPlay)
        m_uiProduction->ResetProduction();
}

/// Beside each other. A long row shrinks until the picture holds it.
void UIProductionResult::ArrangeResults() {
    constexpr float width = 200;
    const int32_t shown = std::min(int32_t(m_dicResult.size()), m_objectResultParent.Length());
    // Dividing by the scale of the title's parent turns the visible width into the units the row
    // is placed in. Without a title the width is taken as it is.
    const float room = ScreenRoot::VisibleSize().x / (m_labelTitle ? m_labelTitle->Object().Parent()->Scale().x : 1);
    // Five results need 1000: a room of 800 gives a scale of 0.8, a room of 1200 leaves it at 1.
    // For an empty list the float division gives infinity, and the minimum is again 1.
    const float scale = std::min(1.f, room / (width * float(shown)));
    for (int32_t slot = 0; slot < shown; ++slot)
        if (const Ref<SceneObject>& result = m_objectResultParent[slot]) {
            result->SetScale(scale);
            // Centred on 0: at scale 1, three results stand at -200, 0 and 200, and two at -100
            // and 100.
            result->SetPosition({scale * width * (float(slot) - float(shown - 1) / 2), 0, 0});
        }
}

void UIProductionResult::Shown() {
    ArrangeResults();
    m_bIsPlay = true;
    Run(Play());
}

Routine UIProductionResult::Play() {
    constexpr int32_t sound = 444_sound;
    Global().PLAY_UI_EFFECT_SOUND(sound);
    co_await PlayThrough(Object().Get<ClipPlayer>(), "UI_Production_result");
    m_bIsPlay = false;
}
