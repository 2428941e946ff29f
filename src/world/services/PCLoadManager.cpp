/*
 * Queues players whose models are still to be built, each of them once, and spends about 5
 * milliseconds a frame on calls of LoadModel. A player leaves the queue when LoadModel returns
 * true or when the player is gone.
 */
#include "world/services/PCLoadManager.h"

#include "actors/player/PlayerActor.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"

using namespace engine;

PCLoadManager& PCLoadManager::Instance() {
    return OfScene<PCLoadManager>("PCLoadManager");
}

bool PCLoadManager::IsValid() {
    return bool(FindInScenes<PCLoadManager>());
}

void PCLoadManager::AddPC(const Ref<PlayerActor>& pa) {
    if (pa && std::ranges::find(mPendingList, pa) == mPendingList.end())
        mPendingList.push_back(pa);
}

void PCLoadManager::Frame() {
    constexpr double Longest = 0.005; // seconds of a frame
    const double start = RealTime();
    for (size_t i = 0; i < mPendingList.size();) {
        const Ref<PlayerActor> player = mPendingList[i];
        // Erasing moves the next player to this index, so i stays. The clock is read only after an
        // unfinished step, so some work gets done in each frame.
        if (!player || player->LoadModel())
            mPendingList.erase(mPendingList.begin() + i);
        else if (RealTime() - start > Longest)
            return;
        else
            ++i;
    }
}
