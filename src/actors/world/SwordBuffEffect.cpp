#include "actors/world/SwordBuffEffect.h"

#include "engine/base/Log.h"

void SwordBuffEffect::SetObject(const std::string&, PlayerActor&) {
    NOT_BUILT();
}
