/*
 * Keeps a product for sale, shows the payment buttons and starts the purchase when one is clicked.
 * Both opening methods store a copy of the product, in place of any kept before, and show the
 * popup. A click turns the button's name into a channel, leaves that in the store and hands over
 * the kept product.
 */
#include "ui/economy/store/UIMCBuillingPopup.h"

#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "ui/economy/store/IAPManager.h"

using namespace engine;

DESCRIBE(UIMCBuillingPopup, Component, OnClick_Btn, Onclick_Close);

namespace {

/// What the payment service calls the channel; a blank is part of one name.
const char* ChannelOf(std::string_view button) {
    constexpr std::pair<std::string_view, const char*> channels[] = {
        {"Card", "area3"},   {"ATM", "area5"},        {"Global", "area8"}, {"PonePay", "area6 "},
        {"China", "area20"}, {"PoneNumber", "area2"}, {"Point", "area12"}, {"HongKong", "area22"}};
    // Names must match to the letter: "Point" gives "area12", while an unlisted name gives
    // "area5", just as "ATM" does.
    const auto* found = std::ranges::find(channels, button, &std::pair<std::string_view, const char*>::first);
    return found == std::end(channels) ? "area5" : found->second;
}

} // namespace

void UIMCBuillingPopup::OpenBuillingSelectPopup(const SHOP_GOLD_FACTOR& shopfactor) {
    product = CopyOf(shopfactor);
    Object().SetActive(true);
}

void UIMCBuillingPopup::OpenBuillingSelectPopup(const ShopItem_Info& tGurillraData) {
    product = tGurillraData;
    Object().SetActive(true);
}

void UIMCBuillingPopup::OnClick_Btn(const Ref<SceneObject>& btnObj) {
    Onclick_Close();
    IAPManager& store = IAPManager::Instance();
    // The purchase calls take no channel, so it has to be in the store before either of them.
    store.MyCardBuillingType = ChannelOf(btnObj->Name());
    if (const auto* ofSale = std::get_if<ShopItem_Info>(&product))
        store.BuyIAPItem_Guerilla(*ofSale);
    else
        store.BuyIAPItem(std::get<SHOP_GOLD_FACTOR>(product));
}

void UIMCBuillingPopup::Onclick_Close() {
    Object().SetActive(false);
}
