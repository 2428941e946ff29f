#pragma once

#include "engine/Engine.h"

#include <vector>

class PlayerActor;

/// Builds the models of other players part by part, so that a crowd that arrives does not hold up the frame.
class PCLoadManager : public Component {
public:
    /// The scene's own; made when it is first asked for.
    static PCLoadManager& Instance();
    static bool IsValid();
    static void ExplicitInit() { Instance(); }

    void AddPC(const Ref<PlayerActor>& pa);

private:
    void Frame() override;

    std::vector<Ref<PlayerActor>> mPendingList; // in the order in which they came
};
