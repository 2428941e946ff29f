#pragma once

#include "ui/framework/UIObjContents.h"

/// The tab of buff skills.
class BuffSkillInfo : public UIObjContents {};
