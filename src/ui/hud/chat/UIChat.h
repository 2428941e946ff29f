#pragma once

#include "ui/framework/UIObj.h"

/// The chat in a window of its own.
class UIChat : public UIObj {};
