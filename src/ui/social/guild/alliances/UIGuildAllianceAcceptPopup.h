#pragma once

#include "records/G_GUILD_INFO.h"
#include "records/RANK_GUILD_INFO_FACTOR.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <string>
#include <vector>

class UIGuildAllianceAcceptItem;
struct FoundGuilds;

/// The guilds that ask the own one for an alliance. Who they are is asked one after another.
class UIGuildAllianceAcceptPopup : public UISubPopupBase {
public:
    Array<Ref<SceneObject>> StatusObjs; // nobody asks, and the list
    Array<Ref<UIGuildAllianceAcceptItem>> acceptItems;
    Array<G_GUILD_INFO> GuildInfos{2}; // by their places in the own guild's record
    Array<RANK_GUILD_INFO_FACTOR> RankList;

    void Init(const Array<RANK_GUILD_INFO_FACTOR>& rankList);
    void UpdateInfo();
    void ServerSearchOk(const FoundGuilds& found);
    void UpdateUI();
    /// From 1 on; 0 for a guild that is not in the list.
    int32_t GetRank(const std::string& name) const;
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ServerAllianceAcceptSuccess();
    void ServerAllianceNotAcceptSuccess();
    /// What is known of a guild before the server has told of it.
    G_GUILD_INFO AsRanked(const std::string& name) const;
    /// Fills the upper rows first. While the player looks, no guild moves: he may be about to press.
    void CloseUp();

    std::vector<int32_t> places;    // in the own guild's record, by rows
    std::vector<std::string> asked; // whom the server was last asked about
};
