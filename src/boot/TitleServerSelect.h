#pragma once

#include "core/SERVER_INFO.h"
#include "engine/Engine.h"

#include <vector>

class ServerInfoUI;

/// The title's list of servers.
class TitleServerSelect : public Component {
public:
    /// The large layout shows six servers of each kind.
    static constexpr int32_t ServersOfAKind = 6;

    void reset();
    void SetServerInfoData(const std::vector<SERVER_INFO>& serverInfos);
    void SetSelectServer(int32_t index);
    void SetActive(bool isActive);

    static void Describe(Description& d);

private:
    void OnClickExit();

    Ref<Label> ServerSelectLabel;
    Array<Ref<::ServerInfoUI>> ServerInfoUI;
    Ref<Picture> uiBgTexture;
};
