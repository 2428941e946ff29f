/*
 * Starts a state's clip at a chosen moment, after stopping what played before, even if the state
 * is not found.
 */
#include "engine/space/StateAnimator.h"

#include "engine/scene/Description.h"

namespace engine {

DESCRIBE(StateAnimator, ClipPlayer);
void StateAnimator::Play(std::string_view state, int layer, float normalisedTime) {
    if (layer != 0)
        return;
    // A full name that exists wins over the part after the last dot. Without a dot, npos + 1 wraps
    // to 0 and nothing is cut.
    if (!Has(state))
        state.remove_prefix(state.rfind('.') + 1);
    Stop();
    if (Ref<ClipState> played = State(state)) {
        played->SetNormalisedTime(normalisedTime);
        ClipPlayer::Play(state);
    }
}

} // namespace engine
