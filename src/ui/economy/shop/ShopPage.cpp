/*
 * Passes the two buttons of a shop page on to the UIShop that owns it; without an owner a press
 * does nothing.
 */
#include "ui/economy/shop/ShopPage.h"

#include "engine/scene/Description.h"
#include "ui/economy/shop/UIShop.h"

DESCRIBE(ShopPage, Component, OnClick_BackButton, Onclick_SilverShop);

void ShopPage::OnClick_BackButton() {
    if (ownerPage)
        ownerPage->OnClickBackButton();
}

void ShopPage::Onclick_SilverShop() {
    if (ownerPage)
        ownerPage->OnClickSilverShop();
}
