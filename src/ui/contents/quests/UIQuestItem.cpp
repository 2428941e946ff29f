/*
 * Names the row's labels, sprites and button to the engine's scene description.
 */
#include "ui/contents/quests/UIQuestItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIQuestItem, Component, LBQuestTitle, LBRewardName_1, LBRewardName_2, LBRewardCount_1, LBRewardCount_2,
         USReward_1, USReward_2, ReciveBtn);
