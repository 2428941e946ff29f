#pragma once

#include "engine/Engine.h"

#include <string>

class PlayerActor;
class UIPartyExistMember;
struct C_PartyMemberInfo;

/// A place in the own party. Whoever holds it shows his level and life, every second anew while he is near.
class UIPartyUserItem : public Component {
public:
    Ref<Sprite> iconSpr;
    Ref<Label> lvLabel, nameLabel;
    Ref<UIPartyExistMember> existPartyMember; // shows while somebody holds the place
    Ref<SceneObject> emptyPartyMember;        // shows while it is free
    Ref<SceneObject> memberkickOffBtn;
    Ref<ProgressBar> hpProgressBar;
    std::string memberName; // empty for none

    /// Empties and hides it.
    void Initialize();
    void ShowMember(const C_PartyMemberInfo& member);
    void ShowFreePlace();

    void StartSyncMemberInfo();
    void StopSyncMemberInfo() { CancelCalls(); }

    void OnClickPartyMemeberKickOFF();
    void onConfirmPartyMemberKickOff();
    void onCancelPartyMemberKickOff();

    static void Describe(Description& d);

private:
    void Show(const C_PartyMemberInfo& member);
    void ShowLevel(int32_t level);
    void ShowLife(int32_t most, int32_t left);
    void GetAroundPartyPlayerIndex();

    std::string askedAbout; // whom the player may send away: the place can have changed hands by then
};
