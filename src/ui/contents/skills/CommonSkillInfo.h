#pragma once

#include "ui/framework/UIObjContents.h"

/// The tab of common skills.
class CommonSkillInfo : public UIObjContents {};
