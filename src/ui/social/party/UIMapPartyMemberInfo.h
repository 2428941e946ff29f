#pragma once

#include "engine/Engine.h"

#include <string>

class UIMapPartyMemberScrollView;

/// The own party beside a map. It asks where the members are; the map itself marks their places.
class UIMapPartyMemberInfo : public Component {
public:
    Ref<UIMapPartyMemberScrollView> scrollView;

    void Initialize();
    void SetActive(bool isActive);
    /// News of a member of the own party.
    void AddPartyMemberData(const std::string& partyName);

    static void Describe(Description& d);

private:
    void Shown() override;
};
