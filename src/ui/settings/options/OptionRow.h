#pragma once

#include "core/Options.h"
#include "core/VDStringTable.h"
#include "ui/framework/Widgets.h"

/// A switch on a page of options, with what it is called and what it does. What the layout leaves out is passed over.
template <class Page> struct OptionRow {
    Ref<Label> Page::*name, Page::*about;
    int32_t nameText, aboutText;
    Ref<Sprite> Page::*background;
    Ref<Label> Page::*state;
    bool (Options::*isOn)() const = nullptr;
    void (Options::*turn)(bool) = nullptr;

    void ShowTexts(const Page& page) const {
        UtilitySetting::SET_LABEL(page.*name, VDStringTable::Get(nameText));
        UtilitySetting::SET_LABEL(page.*about, VDStringTable::Get(aboutText));
    }
    void ShowState(const Page& page, bool on, const std::string& text) const {
        UtilitySetting::SET_SPRITE(page.*background, on ? "UI_BTN_BLUE_H56" : "UI_BTN_RED_H56");
        UtilitySetting::SET_LABEL(page.*state, text);
    }
};
