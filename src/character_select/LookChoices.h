#pragma once

#include "engine/Engine.h"

#include <vector>

/// The heads of hair, or the faces, that a character can have: a button for each, three on a page, and a mark on the
/// chosen one. Buttons are named by their place, which counts from 1.
class LookChoices {
public:
    enum Kind { Hair, Face };
    /// As pictures call them.
    static constexpr const char* TribeNames[] = {"JUNGPA", "SAPA", "MAGYO"};

    /// Offers what the tables list. Buttons that are left over are locked.
    void Open(Kind kind, const Array<Ref<Button>>& buttons, const Array<Ref<SceneObject>>& pages,
              const Array<Ref<SceneObject>>& marks);

    /// The pages that offer something.
    int32_t PageCount() const;

    // A choice is the tables' number of a look.

    /// Marks a choice and turns to its page. One that is not offered has no mark.
    void Show(int32_t choice);
    int32_t ShowFirst();
    /// Takes the look of a pressed button. False when that changes nothing.
    bool Choose(const SceneObject& button, int32_t& choice) const;

    /// Tribes and genders have pictures of their own. Both count from 1.
    void ShowPictures(int32_t tribe, int32_t gender) const;
    /// Forwards or back; after the last page comes the first.
    void TurnPage(int32_t by);

private:
    static constexpr int32_t PerPage = 3;

    int32_t Count() const;               // of the buttons that offer something
    int32_t Number(int32_t place) const; // 0 where nothing is offered
    void Mark(int32_t place) const;
    void ShowPage(int32_t page);

    Kind kind = Hair;
    Array<Ref<Button>> buttons;
    Array<Ref<SceneObject>> pages, marks;
    std::vector<int32_t> numbers;
    int32_t page = 0;
};
