#pragma once

#include "engine/Engine.h"
#include "engine/scene/Routine.h"

#include <string>
#include <vector>

class UIGuildWarStateItem;
struct G_GUILD_INFO;

/// The wars that the own guild fights, a row for each of its places. Who the enemies are is asked one after another,
/// each time the page opens.
class UIGuildSubWarState : public Component {
public:
    Array<Ref<UIGuildWarStateItem>> Arr_WarStateItem;

    void OpenSubTab();
    void Set_WarState();
    void Server_GuildSearchInfo(G_GUILD_INFO info);
    void Server_R_Search_Success(int32_t result, int32_t count);
    void Server_R_ChangeWarPoint() { Set_WarState(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void AskForNext();

    std::vector<std::string> enemies; // to ask about yet
    bool asks = false;                // about the first, and has no answer yet
    engine::RunningRoutine asking;
};
