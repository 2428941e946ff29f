#pragma once

#include "engine/Engine.h"

class MessageClear;

/// Asks the player to accept the terms, and which messages may reach him, before anything is downloaded.
class GameUseServicePanel : public Component {
public:
    static void Describe(Description& d);

private:
    enum Mark { ServiceNotice, PersonalData, TermsOfUse, DayPush, NightPush };

    void Created() override;

    void OnClickServiceUserBtn();
    void OnClickUserDataInfoBtn();
    void OnClickUserGameUseInfoBtn();
    void OnClickPushServiceBtn();
    void OnClickNightPushServiceBtn();
    void OnClickServiceCheck() { Flip(ServiceNotice); }
    void OnClickUserDataCheck() { Flip(PersonalData); }
    void OnClickGameUseCheck() { Flip(TermsOfUse); }
    void OnClickDayPushEnableCheck() { Flip(DayPush); }
    void OnClickNightEnableCheck() { Flip(NightPush); }
    void OnClickAllAgree();
    void OnClickGameStart();

    void Flip(Mark mark);
    bool Ticked(Mark mark) const;
    void StartDownLoad();

    Array<Ref<Label>> L_BTN_LABELS, B_BTN_LABELS;
    Ref<Label> descLabel;
    Array<Ref<Sprite>> SelectCheckerSprs; // ticked while they show
    Array<Ref<SceneObject>> PageBtns;     // open the pages of the first three; hidden without an address
    Ref<SceneObject> PushTip, NightPushTip, UseAgree;
    Ref<MessageClear> MessageLb;
};
