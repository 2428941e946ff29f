#pragma once

#include "engine/Engine.h"

/// A button at the bottom of the play screen that uses an item of sieges at once.
class UIBottomQuick : public Component {
public:
    int32_t itemIndex = 0;
    Ref<Sprite> bottomIcon;
    Ref<Label> bottomAmount;

    /// What tribes have in versions of their own becomes that of the character's.
    void InitInfo(int32_t tIndex);
    void Active();
    void DeActive();
    void Refresh_Info(int32_t updateItem);
    void OnClick_Quick();
    /// Tells the player why not.
    bool check_canUseItem() const;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
