#pragma once

#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "engine/Engine.h"

/// A row of the list of places to travel to.
class UIServerFieldSelectItem : public Component {
public:
    Ref<SceneObject> m_objSelectedLine;
    Ref<Label> m_Title, m_Cost;
    SERVER_FIELD_TELEPORT_INFO m_itemInfo;

    void SetData(SERVER_FIELD_TELEPORT_INFO itemInfo);
    void SetSelected(bool bVisible);
    int32_t GetIndex() const { return m_itemInfo.mIndex; }
    int32_t GetZoneIndex() const { return m_itemInfo.mZone; }

    static void Describe(Description& d);
};
