#include "character_select/NickName.h"

#include "boot/COMMONPanelUI.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "rules/CharacterNames.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"

using namespace engine;

namespace {

constexpr Color Red{1, 0, 0, 1};

/// The line that all panels of the title scene share.
void ShowInTitle(int32_t text) {
    const Ref<UIController> screens = UIController::Instance();
    const Ref<UIObj> common =
        screens ? screens->FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE::TITLE, "COMMON") : nullptr;
    if (const Ref<COMMONPanelUI> line = common ? common->Object().Get<COMMONPanelUI>() : nullptr)
        line->SetLabelText(VDStringTable::Get(text), Red);
}

} // namespace

bool UtilitySetting::CheckNickName(const std::string& checkName) {
    const int32_t fault = FaultOfName(checkName);
    if (fault != 0)
        ShowInTitle(fault);
    return fault == 0;
}
