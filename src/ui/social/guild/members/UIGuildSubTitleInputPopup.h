#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

#include <string>
#include <vector>

/// Gives members a call name, one after the other: each once the server has confirmed the one before. An empty one
/// takes theirs away.
class UIGuildSubTitleInputPopup : public UISubPopupBase {
public:
    std::vector<std::string> SelectedList; // who are to get it yet
    Ref<TextInput> Input;

    void Init(const std::vector<std::string>& selectedList);
    void RequestChangeSubTitle();
    void OnClickInputButton() { RequestChangeSubTitle(); }
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FailChangeSubTitle();
    void CheckMySubTitleChangedSuccess();
};
