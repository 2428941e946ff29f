#pragma once

#include "engine/Engine.h"

/// Tells what the bonus for a whole set of sin items adds.
class UICharSuperBuffTooltip : public Component {
public:
    Ref<Label> LbAttack, LbDefence, LbHp, LbMana, LbCritical;

    void SetInfo();

    static void Describe(Description& d);
};
