#pragma once

#include "ui/contents/production/UIRecipe.h"

/// The same from four letters.
class UIRecipe_LetterMix : public UIRecipe {};
