#pragma once

#include "ui/framework/UIObj.h"

#include <string>

struct FoundGuilds;

/// After the sieges: who holds each of three castles now, one after the other. Each goes by itself after a while.
class UISiegeResultPopup : public UIObj {
public:
    // From the layout

    Ref<Sprite> castleImage;
    Ref<Label> lbCastleName, lbCastleMaster, lbCastleMasterGuild, lbCountTimer;

    int32_t clickCount = 0; // the castle that shows, from 0 on
    engine::RunningRoutine reCount;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void Refresh_CastleInfo();
    std::string Get_CastleName() const;
    std::string Get_CastleMasterName() const; // the guild's
    void OnClick_OK();
    void Server_GuildSearchInfo(const FoundGuilds& found);

    static void Describe(Description& d);

private:
    Routine OKCount();
    void ShowHolder(const std::string& guild, const std::string& master);
};
