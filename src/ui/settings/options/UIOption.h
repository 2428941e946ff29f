#pragma once

#include "ui/framework/UIObj.h"

/// The options: five pages under their tabs. Whatever is changed holds at once, or as soon as the server agrees.
class UIOption : public UIObj {
public:
    /// As the pages stand in uiObjContents.
    enum Page : int32_t { Display, Game, AutoHunting, Questions, Account };

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void reset();
    void UpdateData(); // the character wears something else

    void OnClickDefaultOptionSetting() { changeStep(Display); }
    void OnClickGameOptionSetting() { changeStep(Game); }
    void OnClickAutoHuntingOptionSetting() { changeStep(AutoHunting); }
    void OnClickQuestionUsSetting() { changeStep(Questions); }
    void OnClickAccountOptionSetting() { changeStep(Account); }
    void changeStep(int32_t nextStep);

    static void Describe(Description& d);

private:
    void doActive(int32_t activeStep);
    void setMenulabel();

    Array<Ref<Sprite>> SelectMenuTabSpr; // the mark of the open page's tab
    Array<Ref<Label>> MenuLabel;
    int32_t currActiveStep = -1; // the open page
};
