#pragma once

#include "engine/Engine.h"

#include <span>
#include <string>

class UIGuildWarStateItem;
struct FoundGuilds;

/// The wars that the own guild fights, a row for each of its places. Who the enemies are is asked one after another,
/// each time the page opens.
class UIGuildSubWarState : public Component {
public:
    Array<Ref<UIGuildWarStateItem>> Arr_WarStateItem;

    void OpenSubTab();
    void AskFor(std::span<const std::string> guilds);
    void Set_WarState();
    void Server_GuildSearchInfo(const FoundGuilds& found);
    void Server_R_ChangeWarPoint() { Set_WarState(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
