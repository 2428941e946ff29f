/*
 * Runs a cover that fades away and a message line that empties itself. FADE_OUT makes the cover
 * opaque, and Frame thins it out and measures how long the text has been up. The flag isNew ties
 * them together: SetLabelText sets it, FADE_OUT spares the message while it is set, and Frame
 * takes it back.
 */
#include "boot/COMMONPanelUI.h"

#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/base/Journal.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "rules/Colours.h"
#include "rules/Fights.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void COMMONPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    setactivate(true);
    UIObj::Initialize(depth);
}

void COMMONPanelUI::SetLabelText(const std::string& text, const Color& color) {
    Journal("notice", text);
    Show(text, color);
    isNew = true;
}

void COMMONPanelUI::Show(const std::string& text, const Color& color) {
    UtilitySetting::SET_LABEL(ExceptionLabel, text, color);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!text.empty(), ExceptionLabel);
}

void COMMONPanelUI::ShowError(const std::string& text) {
    if (const Ref<COMMONPanelUI> panel = UIController::Find<COMMONPanelUI>("COMMON"))
        panel->SetLabelText(text, Colours::Red);
}

void COMMONPanelUI::ShowError(int32_t text) {
    ShowError(VDStringTable::Get(text));
}

void COMMONPanelUI::Cover(float alpha) {
    CoverTex->SetAlpha(alpha);
    CoverTex->Object().SetActive(alpha > 0);
}

void COMMONPanelUI::FADE_OUT() {
    Cover(1);
    if (isNew) // it tells why the step changes
        return;
    Show("", {});
    deltaTime = 0;
}

void COMMONPanelUI::Frame() {
    isNew = false;
    const float passed = UtilitySetting::GLOBAL_DELTA_T * FrameTime();
    // At a time scale of 1 the cover needs one second from opaque to gone; the lower bound of 0
    // lets Cover switch the object off.
    Cover(std::max(CoverTex->Alpha() - passed, 0.f));
    // Time adds up only while there is text. With a limit of 1 and frames of 0.25 seconds, the
    // line empties in the fourth frame.
    if (!ExceptionLabel->Text().empty() && (deltaTime += passed) >= labelLimitShowTime) {
        Show("", {});
        deltaTime = 0;
    }
}

DESCRIBE(COMMONPanelUI, UIObj, CoverTex, ExceptionLabel, labelLimitShowTime);
