#pragma once

#include "ui/framework/UIObj.h"

/// The main menu's page of quests: what the play screen's left menu follows, and the way there.
class UIQuest : public UIObj {
public:
    using UIObj::Initialize;
    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void ShowTask();
    /// Closes the menu, and the character is on his way.
    void OnClickGo();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FollowMissions(bool) { ShowTask(); }

    Ref<Label> title, task, goLabel;
    Ref<SceneObject> go; // while there is something to do
};
