/*
 * Shows a banner whose two ends move apart, and hides it again after seven seconds. SetMessage
 * fills both labels and activates the object; Shown puts the ends at their start, restarts their
 * tweens and sets the timer; InActiveObject, which the timer calls, deactivates the object. The
 * flag behind IsExcuteMsg follows this path, so that a queue can wait with its next text.
 */
#include "ui/framework/popups/UIPopUpCommonMsg2.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIPopUpCommonMsg2, Component, panel, LBMsg, LBMsg2, USBG, FadeoutValue, TPScrollLeft, TPScrollRight, spbg_1,
         spgb_2, scroll_Left, scroll_Right, Vec3_LeftStartPos, Vec3_RightStartPos, Vec3_LeftEndPos, Vec3_RightEndtPos);

namespace {

constexpr float SecondsToRead = 7;

void PlaceAt(const Ref<Tween>& end, const Vec3& place) {
    if (end)
        end->Object().SetPosition(place);
}

} // namespace

void UIPopUpCommonMsg2::Created() {
    if (!panel)
        panel = Object().Get<Panel>();
    // The object's name picks the art: a '2' anywhere in it gives SCROLL01 and SCROLL02, otherwise
    // SCROLL03 and SCROLL04. Renaming the object can therefore change its look.
    const bool title = Object().Name().find('2') != std::string::npos;
    for (const auto& half : {spbg_1, spgb_2}) {
        WearScreenAtlas(half);
        UtilitySetting::SET_SPRITE(half, title ? "UI_IMG_SCROLL02" : "UI_IMG_SCROLL04");
    }
    for (const auto& end : {scroll_Left, scroll_Right}) {
        WearScreenAtlas(end);
        UtilitySetting::SET_SPRITE(end, title ? "UI_IMG_SCROLL01" : "UI_IMG_SCROLL03");
    }
}

void UIPopUpCommonMsg2::SetMessage(const std::string& message) {
    const std::string text = Replace(message, "\\n", "\n");
    UtilitySetting::SET_LABEL_FIXCOLOR(LBMsg, text);
    UtilitySetting::SET_LABEL_FIXCOLOR(LBMsg2, text);
    // Raised here already, so that whoever asks right after this call finds the banner busy,
    // whether or not Shown has run.
    isExcuteMsg = true;
    Object().SetActive(true);
}

void UIPopUpCommonMsg2::Shown() {
    isExcuteMsg = true;
    RollUp();
    if (panel)
        panel->Refresh();
    for (const auto& end : {TPScrollLeft, TPScrollRight})
        if (end) {
            end->Reset();
            end->SetEnabled(true);
        }
    CancelCalls(&UIPopUpCommonMsg2::InActiveObject); // of a text that was hidden before its time
    CallLater(&UIPopUpCommonMsg2::InActiveObject, SecondsToRead);
}

void UIPopUpCommonMsg2::Hidden() {
    // Lowered here too, since something other than the timer may hide the banner; a queue would
    // otherwise go on waiting for it.
    isExcuteMsg = false;
    RollUp();
}

void UIPopUpCommonMsg2::InActiveObject() {
    isExcuteMsg = false;
    Object().SetActive(false);
}

void UIPopUpCommonMsg2::RollUp() {
    PlaceAt(TPScrollLeft, Vec3_LeftStartPos);
    PlaceAt(TPScrollRight, Vec3_RightStartPos);
}
