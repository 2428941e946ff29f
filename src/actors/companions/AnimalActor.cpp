#include "actors/companions/AnimalActor.h"

#include "engine/base/Log.h"

void AnimalActor::Off() {
    NOT_BUILT();
}
