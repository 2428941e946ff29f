#pragma once

#include "engine/scene/Component.h"

/// A banner that unrolls with one text after the other.
class UIPopUpCommonMsg2 : public engine::Component {};
