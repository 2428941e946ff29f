#pragma once

#include "engine/Engine.h"

#include <vector>

/// Keeps all notices in one strip of the picture, which windows leave free: the answer to what the player did in the
/// lowest line, news in the lowest free one above it; at the upper edge of the picture, the other way round. Where
/// there is room for one line only, the answer goes before.
class NoticeStrip : public Component {
public:
    /// Whether one more piece of news would be seen.
    bool HasRoom();

    static void Describe(Description& d);

private:
    void LateFrame() override;
    void StandAt(const SceneObject& place);
    void PlaceAnswer(int32_t room);
    /// By how much the answer is higher than a line.
    float MoreThanALine() const;
    void PlaceNews(int32_t room);
    void GiveLines();
    int32_t FreeLine() const;
    /// In lines above that of the answer.
    int32_t HeightOf(int32_t line, int32_t room) const;
    void Put(const Ref<SceneObject>& holder, int32_t line, float above = 0);
    /// Which way further lines go, up or down.
    float Upward() const;

    // Each holds one notice.
    Ref<SceneObject> answer;
    Array<Ref<SceneObject>> news;

    std::vector<int32_t> lines; // of the news; 0 while they do not show
};
