#pragma once

#include "engine/Engine.h"

/// A server in the title's list.
class ServerInfoUI : public Component {
public:
    void reset();
    /// For an empty slot: no name, and -1 for the number.
    void SetServerInfoData(int32_t recommnad, int32_t select, const std::string& name, int32_t state,
                           bool isActivateCollider, int32_t ServerNum);
    void SetActiveSelectSpr(bool select);

    static void Describe(Description& d);

private:
    void setRecommand(int32_t recommand, int32_t realServerNum);
    void OnClickServerSelect();

    Ref<Sprite> RecommandSpr;
    Ref<Label> LbRecommand;
    Ref<Sprite> SelectSpr;
    Ref<Label> NameLabel, StateLabel;
    int32_t realServerNum = -1;
};
