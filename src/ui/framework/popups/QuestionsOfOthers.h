#pragma once

#include "engine/Engine.h"

#include <functional>
#include <optional>
#include <vector>

/// What others ask the player, one question at a time. None takes the place of what the message box shows already:
/// it waits until the box is free, and a moment longer. One whose place is taken by something else comes again
/// afterwards. Taps of its first moment are not for it: they were meant for what lies below, and go there.
class QuestionsOfOthers : public Component {
public:
    struct Question {
        int32_t kind = 0;                   // one of UIPopUpCommon's community forms
        int32_t asker = 0, askerNumber = 0; // as the server names players
        std::function<void()> ask;          // fills the message box
    };
    static constexpr size_t MostWaiting = 3;
    static constexpr double Pause = 1, FirstMoment = 0.5; // seconds
    static constexpr double SecondsToAskAgain = 10;       // for the same thing

    /// False when too many wait already, or the asker comes again too soon: somebody should tell him.
    static bool Ask(Question question);
    /// Whoever asked no longer wants to know.
    static void Withdraw(int32_t kind, int32_t asker, int32_t askerNumber);

    // For the message box

    static void BoxIsTaken();
    static void BoxIsCleared();

private:
    struct Asked {
        int32_t kind, asker, askerNumber;
        double when;
    };

    void Frame() override;
    bool ComesTooSoon(const Question& question);
    bool BoxIsFree() const;
    void Open(Question question);
    void TakeTaps(bool on);

    std::vector<Asked> asked; // lately
    double cleared = -Pause, opened = 0;
    bool takesTaps = true;
    std::optional<Question> open;
    std::vector<Question> waiting;
};
