/*
 * Each frame, other is made active exactly when either is missing or inactive.
 */
#include "ui/framework/EitherOr.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

DESCRIBE(EitherOr, Component, either, other);

void EitherOr::Frame() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!either || !either->Active(), other);
}
