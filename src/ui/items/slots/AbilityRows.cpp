/*
 * Writes the rows into two columns, going by the labels and not by the rows, so that rows beyond
 * the last label are left out and old text in unused labels is cleared.
 */
#include "ui/items/slots/AbilityRows.h"

#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

void ShowRows(const AbilityRows& rows, const Array<Ref<Label>>& names, const Array<Ref<Label>>& values) {
    // The pointer to member chooses the column.
    const auto show = [&](const Array<Ref<Label>>& labels, std::string AbilityRow::*text) {
        for (int i = 0; i < labels.Length(); ++i) {
            const bool used = i < int(rows.size());
            SET_LABEL_FIXCOLOR(labels[i], used ? rows[i].*text : "");
            SET_ACTIVE_GAMEOBJECT(used, labels[i]);
        }
    };
    show(names, &AbilityRow::name);
    show(values, &AbilityRow::value);
}
