#pragma once

#include "core/E_LOGIN_SCENE_STEP.h"

/// The one way back to the title, so that nothing of a player is left to the next. With a step he comes back for that,
/// still signed in; without one, somebody signs in anew.
void ReturnToTitle(E_LOGIN_SCENE_STEP step = E_LOGIN_SCENE_STEP::E_NONE);
/// For who leaves by his own will: the device forgets his password, too.
void LogOut();

/// Everything that outlives the scenes and belongs to a player. A new value of that kind is added there.
void ForgetThePlayer();
/// What was meant for the zone that he leaves, whether for the title or for another zone. Questions of those who stay
/// behind end with the screens.
void ForgetTheOldZone();
