#pragma once

#include <cstdint>
#include <functional>
#include <string>

/// What the own character in the world does, and whether it can do more.
namespace UtilitySetting {

/// False outside the play scene, as the next four.
bool IsCharacterAlive();
/// Whether it has fallen. One that has not arrived in its zone yet is neither alive nor dead.
bool IsCharacterDead();
/// Whether the own character rests or walks, so that it may change its equipment.
bool isCheckAnimationIdle();
/// Sends this request if so, or in a moment: when the weapon that the character handles is in its place, or between two
/// blows. Otherwise the player reads this text.
void OnceAtRest(int32_t refusal, std::function<int32_t()> request);
/// Whether another player's skill holds it, so that it can neither leave nor use items.
bool IsHeldInPlace();
/// Whether a mail for the current character waits that has not run out.
bool HasMyMail();
/// Whether the menu says that something is new: such a mail, or a shop not seen since the last update.
bool IS_ON_MENU_NEWMARK();

std::string GET_BUFF_SKILL_2DSPR_NAME(int32_t sprIndex, int32_t buffIndex);

/// Whether each member could stand at his place around the own character.
bool IsPossibleToUsePartySkill(int32_t currActiveSkillIndex);
/// Whether the own character and all those places keep away from portals.
bool CheckDistanceWithPortal(int32_t currActiveSkillIndex);

/// Whether it stands where monsters may be summoned: in the middle of its home town.
bool SummonMonsterAvailable(int32_t itemIndex);
bool IsNotUseSummonItem();

} // namespace UtilitySetting
