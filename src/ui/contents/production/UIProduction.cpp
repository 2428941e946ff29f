/*
 * Collects the products that the character may make, lists them in a menu with reused rows and
 * takes the chosen one through its making. CollectProducts joins three tables by product index;
 * OnClickMenu hands the joined data to the tab, and the tab's button comes back through
 * ClickProduction. From there the slots to give are gathered, Produce asks the server,
 * PushResultItem takes in what was made, and ShowResult swaps the progress view for the results.
 * The busy state of the base class keeps the menu and a second craft locked meanwhile.
 */
#include "ui/contents/production/UIProduction.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WrappingRows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/UpgradeMaterials.h"
#include "ui/contents/production/UIProductionMakeItemTab.h"
#include "ui/contents/production/UIProductionMenuItem.h"
#include "ui/contents/production/UIProductionProgress.h"
#include "ui/contents/production/UIProductionResult.h"
#include "ui/framework/UseUp.h"
#include "ui/framework/Widgets.h"

#include <ranges>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIProduction, UIObj, wrapcontent, scrollview, m_productionProgress, m_productionResult, m_makeItemTab,
         m_objMenuItem, reset);

namespace {

bool IsForOwnTribe(const ITEM_PRODUCT_INFO& product) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The product itself says which of the character's two tribes must match its own; a value
    // other than 0 or 1 shuts it out for everyone. Products with tribe 0 never get here, as
    // CollectProducts lets them in first.
    switch (product.mAddNaingInTribe) {
    case 0:
        return product.mTribe == AVATAR_EXTENSIONS::GetTribe_Look(own);
    case 1:
        return product.mTribe == AVATAR_EXTENSIONS::GetTribe0(own);
    default:
        return false;
    }
}

} // namespace

void UIProduction::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    // Once only: a second run would append every product to the list again and copy the menu rows
    // once more.
    if (!bInitialize) {
        if (m_makeItemTab)
            m_makeItemTab->Initialize(this);
        if (m_productionResult)
            m_productionResult->Initialize(this);
        if (m_productionProgress)
            m_productionProgress->Initialize(this);
        InitMenuItem();
    }
    setactivate(false);
    UIObj::Initialize(depth);
    bInitialize = true;
}

void UIProduction::ActivateUI() {
    UIObj::ActivateUI();
    ResetProduction();
    if (scrollview)
        scrollview->ResetToStart();
    // Only while nothing has been chosen yet. A later opening keeps the earlier choice, which
    // OnClickMenu would refuse to select again anyway.
    if (m_nSelectedItemIndex == 0)
        OnClickMenu(m_objMenuItem);
}

// The menu

void UIProduction::CollectProducts() {
    S03_DATA_OBJECT& data = Data();
    data.LOAD_ITEM_PRODUCT_INFO_FROM_CSV();
    data.LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
    data.LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
    for (const ITEM_PRODUCT_INFO& product : data.GetItemProductInfo())
        if (product.mCategory != 0 && (product.mTribe == 0 || IsForOwnTribe(product))) {
            // The list keeps the table's order for the menu rows; the map finds the same product
            // by its index when a row is clicked or a craft starts.
            m_arrItemProductInfo.push_back(product);
            m_productionData[product.mIndex].m_itemProductInfo = product;
        }
    // Needs the products in the map already: materials, and below them results, whose product was
    // left out above find no entry and are dropped.
    for (const ITEM_PRODUCT_INFO_RES& material : data.GetItemProductInfoRes())
        if (const auto product = m_productionData.find(material.mProduct_Index); product != m_productionData.end())
            product->second.m_itemInfoRes.push_back(material);
    for (const ITEM_PRODUCT_INFO_RATE& result : data.GetItemProductInfoRate())
        if (const auto product = m_productionData.find(result.mProduct_Index); product != m_productionData.end())
            product->second.m_itemInfoRate.push_back(result);
    m_nTotalCount = int32_t(m_arrItemProductInfo.size());
}

void UIProduction::InitMenuItem() {
    constexpr int32_t mostRows = 8;
    CollectProducts();
    if (!m_objMenuItem || !wrapcontent)
        return;
    m_objMenuItem->SetProduction(this);
    // Counts from 1 because the layout's own row is the first. Twenty products give seven copies,
    // eight rows in all, which are refilled as the list scrolls; five products give four copies.
    for (int32_t row = 1; row < std::min(m_nTotalCount, mostRows); ++row) {
        SceneObject& made = Copy(m_objMenuItem->Object());
        made.Attach(m_objMenuItem->Object().Parent());
        made.Get<UIProductionMenuItem>()->SetProduction(this);
    }
    wrapcontent->fill = std::bind_front(&UIProduction::Update_MenuItemInfo, this);
    // Places count downwards from 0: twelve products take 0 to -11.
    wrapcontent->lowest = 1 - m_nTotalCount;
    wrapcontent->SortByName();
}

void UIProduction::Update_MenuItemInfo(SceneObject& go, int32_t /*any row object will do*/, int32_t realindex) {
    // Place -3 stands for the fourth product. Places above 0 or past the last product have none,
    // and their row is hidden.
    const bool has = realindex <= 0 && -realindex < m_nTotalCount;
    if (const Ref<UIProductionMenuItem> row = go.Get<UIProductionMenuItem>(); row && has) {
        const ITEM_PRODUCT_INFO& product = m_arrItemProductInfo[size_t(-realindex)];
        row->SetItem(product, product.mIndex == m_nSelectedItemIndex);
    }
    go.SetActive(has);
}

void UIProduction::OnClickMenu(const Ref<UIProductionMenuItem>& item) {
    constexpr int32_t firstType = 1, lastType = 2;
    const auto found = item ? m_productionData.find(item->m_nIndex) : m_productionData.end();
    // The choice must not change during a craft, since ShowResult reads the results of whatever is
    // selected when it ends.
    if (IsBusy() || found == m_productionData.end() || item->m_nIndex == m_nSelectedItemIndex)
        return;
    if (m_selectedItem)
        m_selectedItem->SetSelected(false);
    item->SetSelected(true);
    m_selectedItem = item;
    m_nSelectedItemIndex = item->m_nIndex;
    const UIProductionData& product = found->second;
    const int32_t type = product.m_itemProductInfo.mUiType;
    if (!m_makeItemTab || type < firstType || type > lastType)
        return;
    // The product has to come before its materials: SetMaterialItem works out the highest count
    // from the product that the tab holds by then.
    m_makeItemTab->SetProductionData(product.m_itemProductInfo);
    m_makeItemTab->SetMaterialItem(product.m_itemInfoRes);
    m_makeItemTab->SetResultItem(product.m_itemInfoRate);
    m_makeItemTab->Object().SetActive(true);
}

// Making

void UIProduction::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(isBusy, m_productionProgress);
    // Hidden in both cases; ShowResult turns it on once the progress view has finished.
    SET_ACTIVE_GAMEOBJECT(false, m_productionResult);
    SET_ACTIVE_GAMEOBJECT(!isBusy, m_makeItemTab);
}

void UIProduction::ClickProduction(int32_t nIndex, int32_t nCount) {
    // The first result stands for the whole product when the materials are used up, 0 if it has
    // none. Produce is handed over as the step to follow, with the same product and count.
    const std::vector<ITEM_PRODUCT_INFO_RATE>& results = m_productionData[nIndex].m_itemInfoRate;
    if (!IsBusy())
        UseUpFor(results.empty() ? 0 : results[0].mResult_Index, SlotsToGive(nIndex, nCount),
                 {this, &UIProduction::Produce, nIndex, nCount});
}

std::vector<int32_t> UIProduction::SlotsToGive(int32_t product, int32_t times) {
    std::vector<int32_t> slots;
    // Takes no more slots of a material than the craft needs: 2 each, made 3 times, gives at most
    // 6. Fewer come back if the bag has fewer.
    for (const ITEM_PRODUCT_INFO_RES& material : m_productionData[product].m_itemInfoRes)
        std::ranges::copy(UtilitySetting::SlotsToGive(material, GET_CURRENT_AVATAR()) |
                              std::views::take(material.mRes_Count * times),
                          std::back_inserter(slots));
    return slots;
}

void UIProduction::Produce(int32_t nIndex, int32_t nCount) {
    // The last craft's things must go before the server is asked, or they would mix with those
    // that PushResultItem adds.
    if (m_productionResult)
        m_productionResult->m_dicResult.clear();
    m_nMakeCount = nCount;
    Await(Network().T_ITEM_PRODUCT(nIndex, nCount));
}

void UIProduction::PushResultItem(const Array<ITEM_FACTOR>& itemFactor) {
    // Things that arrive while no craft waits for an answer are not taken for its results.
    if (m_productionResult && IsAwaiting())
        m_productionResult->PushItem(itemFactor);
}

void UIProduction::VisibleResult() {
    Reveal(&UIProduction::ShowResult);
}

/// The later one counts: the answer, or the end of what plays meanwhile.
Routine UIProduction::ShowResult() {
    co_await Until([this] { return !m_productionProgress || !m_productionProgress->IsPlay(); });
    SET_ACTIVE_GAMEOBJECT(false, m_productionProgress);
    // With no view to show the results in, the craft ends right here.
    if (!m_productionResult) {
        EndCraft();
        co_return;
    }
    // A copy, so that dropping entries leaves the product's own results whole for the next craft.
    // Only those with broadcasting type 1 stay in it.
    std::vector<ITEM_PRODUCT_INFO_RATE> news = m_productionData[m_nSelectedItemIndex].m_itemInfoRate;
    std::erase_if(news, [](const ITEM_PRODUCT_INFO_RATE& result) { return result.mBroadcastingType != 1; });
    m_productionResult->SetResultItem(m_nMakeCount, news);
    m_productionResult->Object().SetActive(true);
}
