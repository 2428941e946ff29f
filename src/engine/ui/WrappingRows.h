#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

#include <functional>
#include <vector>

namespace engine {

/// A long list shown by a few row objects, its object's children, below a clipping panel: a row that
/// leaves the view at one end comes in at the other with another index. Indexes count down the screen:
/// 0, -1, -2 ... There must be rows enough to fill the view and one more.
class WrappingRows : public Component {
public:
    float rowHeight = 100;
    int lowest = 0, highest = 0; // index; rows beyond are hidden
    /// Fills a row object with what belongs to an index, and shows it. `place` counts the row objects.
    std::function<void(SceneObject& row, int place, int index)> fill;

    /// Takes the children as they are now, ordered by name, and fills every one. Equal names keep their order.
    void SortByName();
    /// Fills every row anew, for the indexes that are in view now.
    void WrapAgain() { Wrap(true); }

    /// The box of the whole list, in the space of another object: lowest x and y, then highest.
    Vec4 Extent(const SceneObject& space) const;

    static void Describe(Description& d);

private:
    struct Row {
        Ref<SceneObject> object;
        int index;
    };

    void Created() override;
    void Wrap(bool fillAll);
    int FirstInView() const;

    std::vector<Row> rows;
    int first = 0; // indexes that lie before the row objects
};

} // namespace engine
