#pragma once

#include "engine/Engine.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"

/// Something that the battle field has given the player, and how long it lasts.
class UIBattleFieldBuffeSlot : public Component {
public:
    Ref<Sprite> skillIcon;
    Ref<Label> skillName, remainTime, infoString;
    int32_t buffIndex = 0; // the skill; 0 for what lasts as long as the battle

    /// How many rows it takes: none once it is over.
    int32_t SetSlot(BattleFieldUserBuffData::ActiveBuffData data);
    void SetSlot(); // for the changes that the battle itself brings
    void UpdateRemainTime(int32_t index, int32_t count);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
