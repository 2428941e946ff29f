/*
 * Lists the ally's wars from what Init hands over; UpdateUI draws from the kept fields alone and
 * asks nobody.
 */
#pragma once

#include "records/G_GUILD_INFO.h"
#include "ui/framework/popups/UISubPopupBase.h"

class UIGuildAllianceEnemyItem;

/// The wars of the ally.
class UIGuildAllianceEnemyPopup : public UISubPopupBase {
public:
    Array<Ref<UIGuildAllianceEnemyItem>> enemyItem;
    // Columns 0 and 1 of a row are shown as kills and deaths.
    Array<int32_t> AllianceWarPoint;
    Array<G_GUILD_INFO> AllianceEnemyInfo; // by the rows of the points

    void Init(const Array<std::string>& allianceWarName, const Array<int32_t>& allianceWarPoint,
              const Array<G_GUILD_INFO>& infos);
    void UpdateUI();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);
};
