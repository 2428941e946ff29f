#pragma once

#include "ui/framework/UIObj.h"

/// The list of quests in the main menu.
class UIQuest : public UIObj {
public:
    using UIObj::Initialize;
    void Initialize(int32_t depth) override;

    static void Describe(Description& d);
};
