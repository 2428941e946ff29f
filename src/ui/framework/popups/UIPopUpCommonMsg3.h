#pragma once

#include "engine/scene/Component.h"

/// A line that shows one text after the other.
class UIPopUpCommonMsg3 : public engine::Component {};
