#include "actors/companions/PetActor.h"

#include "engine/base/Log.h"

void PetActor::Off() {
    NOT_BUILT();
}
