/*
 * Gives developers handlers to try outside services by hand. Three of them log their name and pass
 * the call on to a manager; OnInitNCafe instead builds a payment form from sample values and logs
 * it, without sending anything itself.
 */
#include "ui/settings/devtools/UI_TestButtons.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/economy/store/IAPManager.h"

#include <nlohmann/json.hpp>

using namespace engine;

DESCRIBE(UI_TestButtons, Component, OnInitMyCard, OnMyCardBuy, OnInitAppsFlyer, OnInitNCafe);

void UI_TestButtons::OnInitMyCard() {
    Log("OnInitMyCard");
    IAPManager::Instance().InitializeMyCard();
}

void UI_TestButtons::OnMyCardBuy() {
    Log("OnMyCardBuy");
    IAPManager::Instance().MyCardBuy();
}

void UI_TestButtons::OnInitAppsFlyer() {
    Log("OnInitAppsFlyer");
    AppsFlyerManager::InitSDK();
}

void UI_TestButtons::OnInitNCafe() {
    AuthcodeFormData sample("", "Test", "Item01", "100", true);
    const Json form = AuthcodeForm(sample);
    Log("Mycard : Encrypt=" + sample.Hash);
    // The members in the order that this form has always had
    Json listed;
    // at() throws when the form lacks one of these nine names, so a member renamed in the form
    // shows up here at once.
    for (const char* member : {"FacServiceId", "FacTradeSeq", "CustomerId", "ProductName", "Amount", "Currency",
                               "TradeType", "SandBoxMode", "Hash"})
        listed[member] = form.at(member);
    Log(listed.dump());
}
