/*
 * Switches its own object off at the start and on again after delayTime seconds.
 */
#include "actors/world/Delay.h"

#include "engine/scene/Description.h"

void Delay::Started() {
    Object().SetActive(false);
    CallLater(&Delay::Show, delayTime);
}

void Delay::Show() {
    Object().SetActive(true);
}

DESCRIBE(Delay, Component, delayTime);
