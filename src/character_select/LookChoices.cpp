/*
 * Pairs the looks that a table lists with buttons, pages and marks. Open has to come first, since
 * it stores the numbers that the other methods look up. Places count from 1 while arrays and pages
 * count from 0, hence the steps of one in between. The choice itself stays with the caller, and
 * Choose changes it by reference.
 */
#include "character_select/LookChoices.h"

#include "core/Debug.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void LookChoices::Open(Kind kind, const Array<Ref<Button>>& buttons, const Array<Ref<SceneObject>>& pages,
                       const Array<Ref<SceneObject>>& marks) {
    constexpr int32_t hairs = 800, faces = 801; // rows of the common table
    this->kind = kind;
    this->buttons = buttons;
    this->pages = pages;
    this->marks = marks;
    numbers = Contents().GET_COMMON_INFO_DATA(kind == Hair ? hairs : faces).mScales;
    for (int32_t i = Count(); i < buttons.Length(); ++i) {
        if (!buttons[i])
            continue;
        buttons[i]->SetSprite(Button::Disabled, "UI_ICON_LOCK");
        buttons[i]->SetEnabled(false);
        if (const Ref<Sprite> picture = buttons[i]->Object().GetBelow<Sprite>())
            picture->SetSize(21, 29);
    }
    ShowFirst();
}

int32_t LookChoices::Count() const {
    return std::min(buttons.Length(), int32_t(numbers.size()));
}

int32_t LookChoices::PageCount() const {
    // Rounds up: 7 looks make (7 + 2) / 3 = 3 pages, 6 make 2.
    return std::min(pages.Length(), (Count() + PerPage - 1) / PerPage);
}

int32_t LookChoices::Number(int32_t place) const {
    return place >= 1 && place <= Count() ? numbers[size_t(place - 1)] : 0;
}

void LookChoices::Show(int32_t choice) {
    // With numbers 5, 7, 7, 9, choice 7 stops at place 3 on page 0, and 9 at place 4 on page 1. An
    // unknown choice runs down to place 0, which shows the first page.
    int32_t place = Count(); // of two alike the later counts
    while (place > 0 && Number(place) != choice)
        --place;
    ShowPage((std::max(place, 1) - 1) / PerPage);
    Mark(place);
}

int32_t LookChoices::ShowFirst() {
    ShowPage(0);
    Mark(1);
    return Number(1);
}

bool LookChoices::Choose(const SceneObject& button, int32_t& choice) const {
    // A name that is no number becomes 0 and is refused like any place out of range.
    const int32_t place = ParseInt(button.Name(), 0);
    if (place < 1 || place > Count()) {
        Debug::LogFormat(kind == Hair ? "wrong object name:{0}" : "wrong face object name:{0}", button.Name());
        return false;
    }
    // Compares numbers, not places, so pressing the twin of the chosen look changes nothing.
    if (Number(place) == choice)
        return false;
    choice = Number(place);
    Mark(place);
    return true;
}

void LookChoices::ShowPictures(int32_t tribe, int32_t gender) const {
    // Hair number 3 for tribe 2 and gender 2 is UI_ICON_HAIR_SAPA-WOMAN_03. An unknown tribe gets
    // the first tribe's male pictures, whatever the gender.
    const bool known = tribe >= 1 && tribe <= 3;
    const char* look = TribeNames[known ? tribe - 1 : 0];
    const char* whose = gender == 1 || !known ? "MAN" : "WOMAN";
    for (int32_t i = 0; i < Count(); ++i)
        if (buttons[i])
            buttons[i]->SetNormalSprite(
                Format("UI_ICON_{0}_{1}-{2}_0{3}", kind == Hair ? "HAIR" : "FACE", look, whose, numbers[size_t(i)]));
}

void LookChoices::Mark(int32_t place) const {
    ShowOnly(marks, place - 1);
}

void LookChoices::ShowPage(int32_t page) {
    this->page = page;
    ShowOnly(pages, page);
}

void LookChoices::TurnPage(int32_t by) {
    // Adding count keeps a step back from page 0 positive: (0 - 1 + 3) % 3 is 2. Without pages
    // nothing is divided.
    if (const int32_t count = PageCount())
        ShowPage((page + by + count) % count);
}
