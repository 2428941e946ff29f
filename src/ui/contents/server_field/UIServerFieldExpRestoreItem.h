#pragma once

#include "engine/Engine.h"

#include <string>

/// Experience that was lost, and what it costs to have it back.
class UIServerFieldExpRestoreItem : public Component {
public:
    Ref<Label> m_labelExp, m_labelTime, m_labelEnemyID, m_labelCost;

    void SetData(const std::string& time, const std::string& exp, const std::string& enemyId, int32_t cost);
    void OnClickRestore() {} // no server gives it back yet

    static void Describe(Description& d);
};
