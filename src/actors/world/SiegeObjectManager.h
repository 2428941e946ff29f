#pragma once

#include "world/scripts/ZoneObjectManager.h"

class UIMainMenu;

/// What a besieged castle's ground shows of the siege: the fence before it, and where members of the two guilds have
/// to go.
class SiegeObjectManager : public ZoneObjectManager {
public:
    void Server_R_SiegeGate(int32_t state);
    void Server_R_SiegeNPC(int32_t state);
    void Server_R_SiegeAttackUI(int32_t state);
    void Server_R_RefreshZoneObj();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowState();

    Ref<ClipPlayer> startFenceAni; // it goes down before an attack; its clip holds the end
    Ref<SceneObject> flagAreaObj, summonAreaObj;
    Ref<UIMainMenu> mainMenu;
};
