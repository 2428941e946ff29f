#pragma once

#include "engine/Engine.h"

/// A channel of the present zone, in the list below the small map: a tap takes the player there. The sixth is the peace
/// channel, for which everybody has only so much time; paid dungeons have an ordinary one in its place.
class UIChannelState : public Component {
public:
    Ref<Label> ChannelNameLabel, ChannelStateLabel; // the second: what is left for the peace channel
    Ref<Sprite> ChannelSelectSpr;                   // shown while it can be chosen
    Ref<TouchArea> ChannelActiveCollider;
    Ref<SceneObject> present; // marks the one that the character is in

    void SetChannelData(int32_t index, bool isActive);
    void OnClickCurrChannel();

    static void Describe(Description& d);

private:
    void Frame() override { UpdateChannelState(); }

    bool IsPeaceChannel() const;
    void setChannelName(int32_t index, bool isActive);
    void setChannelState(bool isActive);
    void setSelectable(bool isActive);
    void ShowNumber(const Color& color);
    void ShowPeaceName(const Color& color);
    void UpdateChannelState();
    int32_t Refusal() const;

    int32_t currChannelIndex = 0; // from 1
    int32_t peaceChannelEnterTime = 0;
};
