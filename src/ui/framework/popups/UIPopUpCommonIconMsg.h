#pragma once

#include "engine/scene/Component.h"

/// What somebody says, with name and picture.
class UIPopUpCommonIconMsg : public engine::Component {};
