/*
 * Collects the names of things gained in one string until they are told in a single message or
 * forgotten.
 */
#include "messages/BoxContent.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "messages/Windows.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/character/panel/UICharacterPanel.h"

#include <utility>

namespace {

std::string names; // with commas between them

} // namespace

void BoxContent::Add(const ITEM_FACTOR& gained) {
    // A first thing A and then three of B give "A, B × 3".
    names += (names.empty() ? "" : ", ") + ITEM_EXTENSIONS::GetName(gained);
    if (gained.mDuplication > 1)
        names += " × " + std::to_string(gained.mDuplication);
}

void BoxContent::Forget() {
    names.clear();
}

bool BoxContent::Tell() {
    // Emptied before either return, so nothing is carried over.
    const std::string told = std::exchange(names, "");
    const Ref<UICharacterPanel> window = CharacterWindow();
    if (told.empty() || (window && window->Object().Visible()))
        return false;
    Global().SHOW_MESSAGE_1(VDStringTable::Get(10440, told));
    return true;
}
