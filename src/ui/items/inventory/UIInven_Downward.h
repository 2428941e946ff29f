#pragma once

#include "ui/framework/UIObjContents.h"

/// The bag's last tab.
class UIInven_Downward : public UIObjContents {};
