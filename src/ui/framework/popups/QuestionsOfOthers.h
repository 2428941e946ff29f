#pragma once

#include "engine/Engine.h"
#include "records/ObjectId.h"

#include <functional>
#include <optional>
#include <vector>

/// What others ask the player, one question at a time, and his answers. None takes the place of what the message box
/// shows already: it waits until the box is free, and a moment longer, until a fallen player is revived, and until a
/// trade is over. One whose place is taken by something else comes again afterwards. The player goes on meanwhile: it
/// covers nothing but its own place, and taps of its first moment are not for it: they were meant for what lies below,
/// and go there.
///
/// Answers name nobody: the server takes each for its first question of that kind. So they go out in the order of the
/// questions, of each kind one at a time.
class QuestionsOfOthers : public Component {
public:
    enum Answer : int32_t { None, Yes, No }; // as the server numbers them
    struct Question {
        int32_t kind = 0;          // the sort of its answer, as T_COMMUNITY knows it; 0: nobody awaits a "no"
        ObjectId asker = {};       // a player
        std::function<void()> ask; // fills the message box; without it the answer is "no" at once
    };
    static constexpr size_t MostWaiting = 3;
    static constexpr double Pause = 1, FirstMoment = 0.5; // seconds
    static constexpr double SecondsToAskAgain = 10;       // for the same thing
    static constexpr double SecondsAfterRefusal = 60;     // for anything

    /// Whoever asks too soon again, or while too many wait, is refused. A call of the guild takes the place of the
    /// last.
    static void Ask(Question question);
    /// Whether the message box asks one.
    static bool IsOpen();
    /// The player answers the question that shows.
    static void Reply(Answer answer);
    /// It closes without his answer. That means "no", but whoever has asked may try again.
    static void Miss();
    /// The server has heard an answer of that kind. False when the player doesn't know of the question.
    static bool Heard(int32_t kind);
    /// Whoever asked no longer wants to know. With an answer, he hears this one, and the player nothing.
    static void Withdraw(int32_t kind, ObjectId asker, Answer answer = None);

    // For the message box

    static void BoxIsTaken();
    static void BoxIsCleared();

private:
    struct Standing : Question {
        Answer answer = None;
        std::optional<double> sent = {}; // when
    };
    /// In this time he asks for nothing of that kind.
    struct Silence {
        int32_t kind;
        ObjectId asker;
        double end;
    };

    void Frame() override;
    std::vector<Standing>::iterator Find(int32_t kind, ObjectId asker);
    std::vector<Standing>::iterator Next();
    bool ComesTooSoon(const Question& question);
    void ShowNext();
    void Refuse(ObjectId asker);
    void StepAside();
    static bool MustWait(); // defined beside the answers
    void SendAnswers();
    void TakeTaps(bool on);

    std::vector<Silence> silences;
    double cleared = -Pause, opened = 0;
    bool takesTaps = true;
    std::vector<Standing> questions; // until the server has heard the answer
    bool shows = false;              // the first one without an answer
};
