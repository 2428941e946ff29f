/*
 * Lists the exchanges open to the current character and sends the chosen one to the server.
 * Opening the window adds missing rows, picks category 0 and shows the rows that fit; choosing
 * another category only switches rows on and off. Rows are kept once made, so whether an exchange
 * is offered is asked again at each refresh. While the window is shown it listens for answers and
 * for changes of the bag, which renew the counts. The flag isAsking tells an answer to an exchange
 * from answers to other used items.
 */
#include "ui/items/inventory/UIItemExchange.h"

#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIExchangeItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIItemExchange, UIObj, grid, exchangeScrollView, uiGrid, toggles, OnClick_ExchangeCategory);

namespace {

/// On this server, and to the own character.
bool IsOffered(const EXCHANGE_DATA& exchange) {
    // An exchange for tribe 0 is open to all tribes. Tribe 4 is matched by the second entry
    // instead of the first: a character with 2 and 1 there gets the exchanges of 0, 2 and 4.
    constexpr int32_t vagabonds = 4;
    const Array<int32_t>& tribe = GET_CURRENT_AVATAR().mTribe;
    return exchange.mIncludeServerList.contains(Global().SelectRealServerNumber) &&
           (exchange.mTribe == 0 || exchange.mTribe == tribe[0] || (exchange.mTribe == vagabonds && tribe[1] == 1));
}

} // namespace

void UIItemExchange::Initialize(int32_t depth) {
    constexpr int32_t hiddenCategories = 700;
    setData(E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
    if (Contents().GET_CONTENTS_ACTIVE_DATA(hiddenCategories))
        for (const int32_t hidden : Contents().GET_CONTENTS_DATA(hiddenCategories).mScales)
            if (hidden >= 0 && hidden < toggles.Length())
                SET_ACTIVE_GAMEOBJECT(false, toggles[hidden]);
    if (uiGrid)
        uiGrid->Layout();
}

void UIItemExchange::Shown() {
    // Listeners live only from here to Hidden, which removes them together. A new one needs no
    // removal of its own as long as it is added with this as its owner.
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIItemExchange::Server_Combine);
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UIItemExchange::CountAnew);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &UIItemExchange::StopWaiting);
}

void UIItemExchange::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    // An answer that arrives after the window was closed must not be reported as that of an
    // exchange when it is open again.
    StopWaiting();
}

void UIItemExchange::ActivateUI() {
    setactivate(true);
    // Rows have to exist before the refresh, which only walks through those in the list. The
    // category is set directly, because ExtractCategory does nothing when the number is unchanged.
    FillRows();
    categoryNumber = 0;
    RefreshExchangeList();
    for (int32_t i = 0; i < toggles.Length(); ++i)
        if (toggles[i])
            toggles[i]->SetOn(i == 0);
    UIObj::ActivateUI();
}

void UIItemExchange::DeActivateUI() {
    setactivate(false);
    UIObj::DeActivateUI();
}

// The exchanges

/// Each gets its row when it is first offered: whoever becomes a vagabond has others.
void UIItemExchange::FillRows() {
    for (const auto& [index, exchange] : Data().mEXCHANGE_DATA) {
        // A row is recognized by the index in its exchange data, so opening the window again adds
        // only what is new.
        const auto has = [&](const Ref<UIExchangeItem>& row) { return row->exchangeData.mIndex == index; };
        if (!IsOffered(exchange) || std::ranges::any_of(exchangeItemList, has))
            continue;
        // Without a grid, a prefab or its component no row is listed, and the next opening tries
        // again. Because of this the other methods can use the rows without a null test.
        if (const Ref<UIExchangeItem> row = MakeRow(exchange)) {
            row->Set_ExchangeItem(index);
            exchangeItemList.push_back(row);
        }
    }
    // Counts are renewed for the older rows too, as the bag may have changed while the window was
    // closed and not listening.
    CountAnew();
}

void UIItemExchange::CountAnew() {
    for (const Ref<UIExchangeItem>& row : exchangeItemList)
        row->SetExchangeCount();
}

// The number of materials chooses the prefab: an exchange of 3 uses Prefab_3_Exchange_item, with
// the folder in front unless asset bundles are in use. A new number of materials therefore needs a
// prefab of that name.
Ref<UIExchangeItem> UIItemExchange::MakeRow(const EXCHANGE_DATA& exchange) {
    const char* folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "ExchangeItem/";
    const Ref<SceneObject> row =
        grid ? AssetLoad::CreateUIPrefabLoad(Format("{0}Prefab_{1}_Exchange_item", folder, exchange.mReadMaterialCount))
             : nullptr;
    if (!row)
        return {};
    row->Attach(grid->Object());
    // The row takes over the layer of the grid, with everything below it, so that it is drawn
    // where the grid is.
    row->SetLayerOfAll(grid->Object().Layer());
    row->SetName(std::to_string(exchange.mIndex));
    return row->Get<UIExchangeItem>();
}

void UIItemExchange::RefreshExchangeList() {
    for (const Ref<UIExchangeItem>& row : exchangeItemList)
        row->SetActive(row->exchangeData.mCategory == categoryNumber && IsOffered(row->exchangeData));
    if (grid)
        grid->Layout();
    if (exchangeScrollView)
        exchangeScrollView->ResetToStart();
}

void UIItemExchange::OnClick_ExchangeCategory(const Ref<SceneObject>& obj) {
    if (obj)
        ExtractCategory(obj->Name());
}

/// All digits of the name together are its number.
void UIItemExchange::ExtractCategory(const std::string& name) {
    // Digits are joined even when they stand apart: both Tab12 and Tab1_2 give 12. A name without
    // any falls back to -1 and is ignored, and so is the category already shown, which keeps its
    // scroll position.
    std::string digits;
    std::ranges::copy_if(name, std::back_inserter(digits), [](char c) { return c >= '0' && c <= '9'; });
    const int32_t category = ParseInt(digits, -1);
    if (category == -1 || category == categoryNumber)
        return;
    categoryNumber = category;
    RefreshExchangeList();
}

// Exchanging

void UIItemExchange::Exchange(int32_t slot, int32_t exchangeIndex) {
    // From 0 up the request carries the slot and then the exchange. Below 0 the number itself
    // takes the place of the slot: slot 7 with exchange -3 is sent as -3, -1, -1.
    const bool takesSlot = exchangeIndex >= 0;
    if (Network().T_USE_INVENTORY_ITEM(takesSlot ? slot : exchangeIndex, takesSlot ? exchangeIndex : -1, -1))
        isAsking = true;
    else
        Global().SHOW_MESSAGE_1(10756);
}

/// Other things are used in the meantime, too: their answers only change what there is.
void UIItemExchange::Server_Combine(int32_t result) {
    // The flag is read and cleared in one step, so one exchange gives one message. The recount
    // below does not depend on it, since any item used with success may change what is possible.
    if (std::exchange(isAsking, false))
        Global().SHOW_MESSAGE_1(result == 0 ? 10758_text : 10759_text);
    if (result == 0)
        CountAnew();
}
