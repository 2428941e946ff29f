#pragma once

#include "ui/framework/UIObjContents.h"

/// The tab of attack skills.
class AttackSkillInfo : public UIObjContents {};
