#pragma once

#include "engine/Engine.h"

class UIBattleFieldBuffeSlot;
struct BattleFieldUserBuffData;

/// An icon that tells, under a finger, what the battle field has given the player.
class UIBattleFieldBuffePopup : public Component {
public:
    Ref<SceneObject> rootObject; // what it tells
    Ref<Sprite> slotBackGround;
    Ref<Grid> slotGrid;
    Array<Ref<UIBattleFieldBuffeSlot>> listBuffSlots;
    int32_t baseSizeY = 40, oneSlotSize = 75;

    void SettingUI(const BattleFieldUserBuffData& data);
    void OnPress();
    void OnRelease();

    static void Describe(Description& d);

private:
    void Hidden() override { OnRelease(); }
};
