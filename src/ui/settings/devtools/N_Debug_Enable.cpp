/*
 * Writes the same log line when the component is shown and when it is hidden.
 */
#include "ui/settings/devtools/N_Debug_Enable.h"

#include "core/Debug.h"
#include "engine/scene/Description.h"

REGISTER_COMPONENT(N_Debug_Enable);

void N_Debug_Enable::Shown() {
    Debug::Log("??");
}

void N_Debug_Enable::Hidden() {
    Debug::Log("??");
}
