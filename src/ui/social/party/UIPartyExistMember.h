#pragma once

#include "engine/Engine.h"

class UIPartyUserItem;

/// What shows of a place in the party while somebody holds it: as long, the place follows him.
class UIPartyExistMember : public Component {
public:
    void Initialize(const Ref<UIPartyUserItem>& item);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    Ref<UIPartyUserItem> owner;
};
