/*
 * Shows a single obstacle as a red notice and joins several into the text of one popup; an empty
 * list shows nothing.
 */
#include "ui/framework/popups/Obstacles.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "rules/Colours.h"
#include "ui/framework/UIController.h"

void TellObstacles(int32_t title, const std::vector<int32_t>& obstacles) {
    // Stands before the test for the UIController, which SHOW_MESSAGE_2 makes for itself.
    if (obstacles.size() == 1)
        return Global().SHOW_MESSAGE_2(obstacles[0], Colours::Red);
    const Ref<UIController> screens = UIController::Instance();
    if (obstacles.empty() || !screens)
        return;
    std::string all;
    // The break goes before each text but the first, so none is left at the end.
    for (const int32_t obstacle : obstacles)
        all += (all.empty() ? "" : "\n") + VDStringTable::Get(obstacle);
    screens->OpenCommonPopup(VDStringTable::Get(title), all, Colours::White, &UIController::ClosePopup, nullptr);
}
