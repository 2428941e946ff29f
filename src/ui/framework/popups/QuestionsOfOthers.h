#pragma once

#include "engine/Engine.h"

#include <functional>
#include <optional>
#include <vector>

/// What others ask the player, one question at a time. None takes the place of what the message box shows already:
/// it waits until the box is free. One whose place is taken by something else comes again afterwards.
class QuestionsOfOthers : public Component {
public:
    struct Question {
        int32_t kind = 0;                   // one of UIPopUpCommon's community forms
        int32_t asker = 0, askerNumber = 0; // as the server names players
        std::function<void()> ask;          // fills the message box
    };
    static constexpr size_t MostWaiting = 3;

    /// False when too many wait already: somebody should tell the asker.
    static bool Ask(Question question);
    /// Whoever asked no longer wants to know.
    static void Withdraw(int32_t kind, int32_t asker, int32_t askerNumber);

    // For the message box

    static void BoxIsTaken();
    static void BoxIsCleared();

private:
    void Frame() override;
    void Open(Question question);

    std::optional<Question> open;
    std::vector<Question> waiting;
};
