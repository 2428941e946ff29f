#include "ui/framework/popups/LeadAway.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ZONE_DATA.h"
#include "ui/framework/UIController.h"

void LeadAway(const std::string& title, const engine::Callback& deed) {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens || Global().mZONE_DATA.mZoneType != E_ZONT_TYPE::Raid)
        return deed();
    const auto leave = [deed] {
        UIController::ClosePopup();
        deed();
    };
    screens->SetActive_ConfirmPopup(title, VDStringTable::Get(990485), "", leave, &UIController::ClosePopup);
}
