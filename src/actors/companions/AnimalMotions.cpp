/*
 * Turns a motion number into a clip name and plays that clip, loading it on first use and keeping
 * it in the player.
 */
#include "actors/companions/AnimalMotions.h"

#include "assets/AssetLoad.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/space/ClipPlayer.h"

using namespace engine;

float PlayAnimalMotion(const std::string& who, const Ref<ClipPlayer>& player, int32_t type, int32_t level,
                       int32_t number) {
    if (!player)
        return 0;
    // Padded to three digits: number 7 becomes A_007, the key under which a loaded clip is found
    // again.
    const std::string name = Format("A_{0:D3}", number);
    if (!player->Has(name)) {
        const Ref<Clip> clip = AssetLoad::AnimalAnimationLoad(type, level, number);
        if (!clip) {
            Log(Format("{0}.PlayAnim> Failed to LoadAnimalAnimation({1}, {2}, {3})!!", who, type, level, number));
            return 0;
        }
        player->Add(clip, name);
    }
    player->SetCurrent(name);
    player->Play();
    return player->Length();
}
