#include "ui/social/guild/members/UIGuildTax.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIGuildTax, Component, OnClickOpenTaxPaymentPopupButton);

void UIGuildTax::OnClickOpenTaxPaymentPopupButton() {
    NOT_BUILT();
}
