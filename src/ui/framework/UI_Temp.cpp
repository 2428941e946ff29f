/*
 * Faces the object the way Cube faces at the start; on the key, turns it toward Cube1 and gives
 * Cube the same rotation.
 */
#include "ui/framework/UI_Temp.h"

#include "core/Debug.h"
#include "engine/scene/Description.h"
#include "engine/ui/Input.h"

using namespace engine;

DESCRIBE(UI_Temp, Component, Cube, Cube1, Cube2, q);

void UI_Temp::Started() {
    if (Cube)
        Object().SetWorldRotation(LookRotation(Cube->Forward()));
}

void UI_Temp::Frame() {
    if (!KeyPressed("l") || !Cube || !Cube1)
        return;
    Object().SetWorldRotation(LookRotation(Direction(Cube1->WorldPosition() - Object().WorldPosition())));
    Debug::LogFormat("eulerAngle : {0}", Object().Angles().y);
    // Comes after the object's own turn, so that Cube takes the new rotation and not the old.
    Cube->SetRotation(Object().Rotation());
    Debug::LogFormat("111 : {0}", Cube->Angles().y);
}
