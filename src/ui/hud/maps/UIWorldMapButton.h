#pragma once

#include "data/ZONE_DATA.h"
#include "engine/Engine.h"

/// A zone on the world map. Its object is named after the zone's number.
class UIWorldMapButton : public Component {
public:
    Ref<Button> _Button;
    Ref<Label> _Name, _Level;
    Ref<Sprite> _Cover; // shows on the chosen zone, and on those that are closed

    /// Follows what the current character can do there.
    void Init();
    void SetCover(bool on);
    const ZONE_DATA& Zone() const { return zoneData; }

    static void Describe(Description& d);

private:
    void Created() override { InitZoneData(); }

    void InitZoneData();
    Color CoverColor(bool isHighEnough) const;

    bool bInit = false;
    ZONE_DATA zoneData;
};
