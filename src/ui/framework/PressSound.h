#pragma once

/// Nearly all that the player presses sounds alike. A press that brings no other sound has this one by itself.
void PlayPressSound();
/// But not this one. So are an open tab that is pressed again, what waits for the server, and who leaves or goes back.
void PressSilently();
