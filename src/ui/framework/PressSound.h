#pragma once

/// Nearly all that the player presses sounds alike: a press that brings no other sound has this one by itself. Played
/// by a handler, it is heard beside other sounds, too, and when something else than a press has called that.
void PlayPressSound();
/// The present press has none. That is for the few that are silent on purpose, such as an open tab's button.
void PressSilently();
