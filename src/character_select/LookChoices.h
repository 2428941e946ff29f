#pragma once

#include "engine/Engine.h"

#include <vector>

/// The heads of hair, or the faces, that a character can have: a button for each, three on a page, and a mark on the
/// chosen one. Buttons are named by their place, which counts from 1; place 0 is none of them.
class LookChoices {
public:
    enum Kind { Hair, Face };

    /// Offers what the tables list. Buttons that are left over are locked.
    void Open(Kind kind, const Array<Ref<Button>>& buttons, const Array<Ref<SceneObject>>& pages,
              const Array<Ref<SceneObject>>& marks);

    /// Of the buttons and pages that are there, those that offer something.
    int32_t Count() const;
    int32_t PageCount() const;

    /// The tables' number for the look at a place, and back; without a match 0.
    int32_t Number(int32_t place) const;
    int32_t PlaceOf(int32_t number) const;
    /// The place of a pressed button. 0, and a line in the log, when its name tells none that is offered.
    int32_t PlaceOf(const SceneObject& button) const;

    /// Tribes and genders have pictures of their own. Both count from 1.
    void ShowPictures(int32_t tribe, int32_t gender) const;
    void Mark(int32_t place) const;
    void ShowPage(int32_t page);
    /// Turns to the page where a place is.
    void ShowPageOf(int32_t place) { ShowPage((std::max(place, 1) - 1) / PerPage); }
    /// Forwards or back; after the last page comes the first.
    void TurnPage(int32_t by);

private:
    static constexpr int32_t PerPage = 3;

    Kind kind = Hair;
    Array<Ref<Button>> buttons;
    Array<Ref<SceneObject>> pages, marks;
    std::vector<int32_t> numbers;
    int32_t page = 0;
};
