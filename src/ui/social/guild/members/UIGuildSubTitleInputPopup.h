#pragma once

#include "ui/framework/AsksInTurn.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <string>
#include <vector>

/// Gives members a call name, one after the other. An empty one takes theirs away.
class UIGuildSubTitleInputPopup : public AsksInTurn<UISubPopupBase> {
public:
    std::vector<std::string> SelectedList; // who are to get it
    Ref<TextInput> Input;

    void Init(const std::vector<std::string>& selectedList);
    void OnClickInputButton();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FailChangeSubTitle();

    int32_t AskNext() override;
    std::vector<std::string> Left() const override { return waiting; }
    void AllConfirmed() override;

    std::vector<std::string> waiting; // who are to get it yet
    std::string callName;
};
