/*
 * Init keeps the points and the guild records it is given, and UpdateUI fills the rows from them,
 * leaving out the places whose record has no name.
 */
#include "ui/social/guild/alliances/UIGuildAllianceEnemyPopup.h"

#include "engine/scene/Description.h"
#include "ui/framework/lists/Rows.h"
#include "ui/social/guild/alliances/UIGuildAllianceEnemyItem.h"

DESCRIBE(UIGuildAllianceEnemyPopup, UISubPopupBase, enemyItem, OnClickCloseButton);

void UIGuildAllianceEnemyPopup::Init(const Array<std::string>&, const Array<int32_t>& allianceWarPoint,
                                     const Array<G_GUILD_INFO>& infos) {
    AllianceWarPoint = allianceWarPoint;
    AllianceEnemyInfo = infos;
    UpdateUI();
}

void UIGuildAllianceEnemyPopup::UpdateUI() {
    // The rows close up, but each keeps its war's own index, by which the points are laid out:
    // with names at 0 and 2, the second row reads points row 2.
    std::vector<int32_t> wars;
    for (int32_t war = 0; war < AllianceEnemyInfo.Length(); ++war)
        if (!AllianceEnemyInfo[war].mGuildName.empty())
            wars.push_back(war);
    FillRows(enemyItem, int32_t(wars.size()), [&](UIGuildAllianceEnemyItem& row, int32_t index) {
        const int32_t war = wars[size_t(index)];
        row.SetInfo(war, AllianceWarPoint, AllianceEnemyInfo[war]);
    });
}
