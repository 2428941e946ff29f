#pragma once

#include "engine/scene/Stage.h"
#include "ui/character/panel/UIEquiment_new.h"

/// The character screen with its tabs.
class UICharacterPanel : public engine::Component {
public:
    engine::Ref<UIEquiment_new> equipMentContents;
};
