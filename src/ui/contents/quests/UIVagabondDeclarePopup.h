#pragma once

#include "ui/framework/UIObj.h"

/// Asks whether the character wants to leave its tribe: first for the quest that leads there, then for the step itself.
class UIVagabondDeclarePopup : public UIObj {
public:
    Ref<Label> m_lbDescription, m_lbReward;

    void ActivateUI() override;
    void OnClickOK();
    void OnClickCancel();
    /// Whether it may begin the quest; otherwise it tells the player why not.
    bool CanVagabondQuest() const;

    static void Describe(Description& d);

private:
    void VagabondQuestOnClickOk();
    void VagabondQuestOffClickOk();
};
