/*
 * Builds just enough of the screens for a notice to appear: a controller and, on a child object,
 * its message line.
 */
#include "tests/Notices.h"

#include "engine/scene/Stage.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommonMsg.h"

UIController& ShowNotices() {
    SceneObject& screens = engine::Create("screens");
    UIController& root = screens.Add<UIController>();
    root.PopUpCommonMsg =
        engine::Create("notice", screens).Add<UIPopUpCommonMsg>(); // it hides its object after a while
    return root;
}
