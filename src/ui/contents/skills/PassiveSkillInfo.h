#pragma once

#include "ui/framework/UIObjContents.h"

/// The tab of passive skills.
class PassiveSkillInfo : public UIObjContents {};
