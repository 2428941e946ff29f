/*
 * Switches a hat's hair pieces by name, so that for head 2 the piece "Hair 2" shows and the others
 * hide.
 */
#include "actors/model/HatHair.h"

#include "engine/scene/SceneObject.h"

using namespace engine;

void ShowHairBelow(const SceneObject& hat, int32_t head) {
    const std::string kind = "Hair ", own = kind + std::to_string(head);
    // Without this check, a hat lacking the wearer's colour would lose all its hair pieces.
    if (head != NoHair && !hat.Child(own))
        return;
    for (const Ref<SceneObject>& piece : hat.Children())
        if (piece->Name().starts_with(kind))
            piece->SetActive(piece->Name() == own);
}
