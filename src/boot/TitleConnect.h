#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

/// The chosen server, and the way into it.
class TitleConnect : public Component {
public:
    void reset();
    void SetCurrentServerInfo(const std::string& servername, int32_t serverstate, int32_t serverNum);
    void SetActive(bool isActive) { Object().SetActive(isActive); }

    static void Describe(Description& d);

private:
    void OnClickServerChange();
    void OnClickConnect();

    Ref<Label> ServerChangeLabel, CurrServerNameLabel, CurrServerStateLabel;
    Ref<Sprite> ServerSelectBG, BttomBG, DivideBG;
    int32_t serverStateIdx = -1;
};
