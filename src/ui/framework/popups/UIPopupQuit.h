#pragma once

#include "engine/Engine.h"

/// Asks whether to leave the game. The UIController opens it on the back key; the back key also closes it.
class UIPopupQuit : public Component {
public:
    Ref<Sprite> localTextSpr;      // a text drawn in the chosen language
    Ref<SceneObject> communityBtn; // hidden where there is no such page

    void OnClose();
    void OnClickQuit();
    /// Opens the players' page: the start option community.url.
    void OnClickCommunity();

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
};
