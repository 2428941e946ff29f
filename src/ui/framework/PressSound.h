#pragma once

/// Nearly all that the player presses sounds alike.
void PlayPressSound();
