/*
 * Holds the destination that a map point stands for, so that a click can be traced to it by index.
 */
#pragma once

#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "engine/Engine.h"

/// Where on a zone's map one would arrive.
class UIServerFieldSelectMapPoint : public Component {
public:
    Ref<Sprite> m_Icon;
    SERVER_FIELD_TELEPORT_INFO m_itemInfo;

    // Only stores the record; position and icon are set by the popup.
    void SetData(SERVER_FIELD_TELEPORT_INFO itemInfo) { m_itemInfo = itemInfo; }
    void SetSelected(bool bSelect);
    int32_t GetIndex() const { return m_itemInfo.mIndex; }

    static void Describe(Description& d);
};
