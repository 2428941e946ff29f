#pragma once

#include "ui/framework/UIController.h"
#include "ui/framework/UIObjContents.h"
#include "ui/settings/options/UIOption.h"

/// A page of the options by its class; missing while there are no options.
template <class Content> Ref<Content> OptionPage(UIOption::Page page) {
    const Ref<UIOption> options = UIController::Find<UIOption>("UIOption");
    const Ref<UIObjContents> contents = options ? options->FindCurrentActiveUIContents(page) : nullptr;
    return contents ? contents->Object().template Get<Content>() : nullptr;
}
