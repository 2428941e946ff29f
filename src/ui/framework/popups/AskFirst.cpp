/*
 * Runs the deed at once when the question is empty or there is no UIController; otherwise hands it
 * to the confirm popup.
 */
#include "ui/framework/popups/AskFirst.h"

#include "ui/framework/UIController.h"

void AskFirst(const std::string& title, const std::string& question, const engine::Callback& deed) {
    const Ref<UIController> screens = UIController::Instance();
    if (question.empty() || !screens)
        return deed();
    // The popup closes before the deed runs, so one that the deed opens is not closed again.
    const auto agree = [deed] {
        UIController::ClosePopup();
        deed();
    };
    screens->SetActive_ConfirmPopup(title, question, "", agree, &UIController::ClosePopup);
}
