/*
 * Keeps the questions of other players in one list, from their arrival until their answers are
 * done with. Ask appends, ShowNext puts the first unanswered one into the popup, and Reply, Miss
 * or Withdraw settle it. Frame sends the answers, and Heard removes the entry that the server has
 * confirmed. While `shows` is set, Next() is the question in the popup, so each change of that
 * entry has to clear the flag too.
 */
#include "ui/framework/popups/QuestionsOfOthers.h"

#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

namespace {

constexpr int32_t AnyKind = -1;

// The component is added to the UIController's object at its first use, by whichever static method
// comes first.
Ref<QuestionsOfOthers> Present() {
    const Ref<UIController> screens = UIController::Instance();
    return screens ? Ref<QuestionsOfOthers>(screens->Object().GetOrAdd<QuestionsOfOthers>()) : nullptr;
}

} // namespace

void QuestionsOfOthers::Ask(Question question) {
    const Ref<QuestionsOfOthers> present = Present();
    if (!present)
        return;
    const bool isCall = question.kind == 0;
    // Withdraw without an answer erases the earlier call, even an answered one, and closes the
    // popup if it shows there. Other kinds keep the entry that stands.
    if (isCall)
        Withdraw(question.kind, question.asker);
    else if (present->Find(question.kind, question.asker) != present->questions.end())
        return; // it stands already
    // The question in the popup has no answer yet either, so it is taken off: three unanswered
    // with one of them showing make two waiting, and another still fits.
    const auto waiting = size_t(std::ranges::count(present->questions, None, &Standing::answer)) - present->shows;
    // A refused question loses its `ask` but still joins the list, so that its "no" is sent in
    // turn. When too many wait, ComesTooSoon is not called, and no silence begins.
    if (question.ask && (waiting >= MostWaiting || present->ComesTooSoon(question)))
        question.ask = {};
    // Has to be worked out before the question is moved from.
    const Answer answer = question.ask ? None : No;
    present->questions.push_back({std::move(question), answer});
    present->ShowNext();
}

/// If not, it is remembered. Only a refusal keeps the guild from calling again.
bool QuestionsOfOthers::ComesTooSoon(const Question& question) {
    const double now = GameTime();
    std::erase_if(silences, [&](const Silence& each) { return now >= each.end; });
    const bool tooSoon = std::ranges::any_of(silences, [&](const Silence& each) {
        return (each.kind == question.kind || each.kind == AnyKind) && each.asker == question.asker;
    });
    // A refused attempt doesn't prolong the silence: after asking at 100, one at 105 is too soon,
    // and one at 110 passes.
    if (!tooSoon && question.kind != 0)
        silences.push_back({question.kind, question.asker, now + SecondsToAskAgain});
    return tooSoon;
}

std::vector<QuestionsOfOthers::Standing>::iterator QuestionsOfOthers::Find(int32_t kind, ObjectId asker) {
    return std::ranges::find_if(questions,
                                [&](const Standing& each) { return each.kind == kind && each.asker == asker; });
}

std::vector<QuestionsOfOthers::Standing>::iterator QuestionsOfOthers::Next() {
    return std::ranges::find(questions, None, &Standing::answer);
}

bool QuestionsOfOthers::IsOpen() {
    const Ref<QuestionsOfOthers> present = Present();
    return present && present->shows;
}

void QuestionsOfOthers::Reply(Answer answer) {
    const Ref<QuestionsOfOthers> present = Present();
    // Taking the flag down at once makes a second reply do nothing, and a set flag promises that
    // Next() finds an entry.
    if (!present || !std::exchange(present->shows, false))
        return;
    const auto answered = present->Next();
    answered->answer = answer;
    if (answer == No)
        present->Refuse(answered->asker);
}

void QuestionsOfOthers::Miss() {
    const Ref<QuestionsOfOthers> present = Present();
    if (present && std::exchange(present->shows, false))
        present->Next()->answer = No;
}

/// Whoever was refused waits, and whatever else he has asked is refused with it.
void QuestionsOfOthers::Refuse(ObjectId asker) {
    // AnyKind matches questions of whatever kind in ComesTooSoon.
    silences.push_back({AnyKind, asker, GameTime() + SecondsAfterRefusal});
    for (Standing& each : questions)
        if (each.answer == None && each.asker == asker) {
            each.answer = No;
            each.ask = {};
        }
}

bool QuestionsOfOthers::Heard(int32_t kind) {
    const Ref<QuestionsOfOthers> present = Present();
    if (!present)
        return true;
    // Only the first of a kind can have been sent, so what the server heard belongs to that one.
    // If it wasn't sent, no question here is meant, and the result is true.
    const auto first = std::ranges::find(present->questions, kind, &Question::kind);
    if (first == present->questions.end() || !first->sent)
        return true;
    const bool isKnown = bool(first->ask);
    present->questions.erase(first);
    return isKnown;
}

void QuestionsOfOthers::Withdraw(int32_t kind, ObjectId asker, Answer answer) {
    const Ref<QuestionsOfOthers> present = Present();
    if (!present)
        return;
    const auto meant = present->Find(kind, asker);
    // An answer given earlier is not overwritten; without a new answer the entry goes in any case.
    if (meant == present->questions.end() || (answer != None && meant->answer != None))
        return;
    // Found out before the change, since erasing invalidates the iterator and answering moves
    // Next() on.
    const bool closes = present->shows && meant == present->Next();
    if (answer == None) {
        present->questions.erase(meant);
    } else {
        meant->answer = answer;
        meant->ask = {};
    }
    if (closes)
        present->StepAside();
}

void QuestionsOfOthers::StepAside() {
    // Cleared before the popup closes: if closing leads to BoxIsCleared, Miss would otherwise
    // answer "no", and the question would not come again.
    shows = false;
    UIController::ClosePopup();
}

void QuestionsOfOthers::BoxIsTaken() {
    const Ref<QuestionsOfOthers> present = Present();
    // The question stays unanswered, so Next() finds it again later. With the flag down, TakeTaps
    // gives the popup its dark ground and all its touch areas back for the new content.
    if (present && std::exchange(present->shows, false))
        present->TakeTaps(true);
}

void QuestionsOfOthers::BoxIsCleared() {
    const Ref<QuestionsOfOthers> present = Present();
    if (!present)
        return;
    Miss();
    present->takesTaps = true;
    // From here ShowNext counts the Pause: cleared at 20, the next question opens at 21 at the
    // earliest.
    present->cleared = GameTime();
}

void QuestionsOfOthers::Frame() {
    if (!takesTaps && GameTime() - opened >= FirstMoment)
        TakeTaps(true);
    SendAnswers();
    if (shows && MustWait())
        StepAside(); // it would cover the way back to life, or what a partner offers
    ShowNext();
}

void QuestionsOfOthers::ShowNext() {
    const bool boxIsFree = !UIController::Instance()->popup && GameTime() - cleared >= Pause;
    const auto next = Next();
    if (!boxIsFree || MustWait() || next == questions.end())
        return;
    // The flag is set only after the popup is filled, so that a BoxIsTaken during the filling is
    // not taken for a displacement of this question. TakeTaps reads the flag and therefore comes
    // last.
    next->ask();
    shows = true;
    opened = GameTime();
    TakeTaps(false);
}

/// A "yes" waits for the answer to whatever else the player has asked for.
void QuestionsOfOthers::SendAnswers() {
    // Answered questions of kind 0 go at once, unsent. Others stay until Heard removes them, or
    // until LongestWait has passed since sending and no packet result is awaited.
    std::erase_if(questions, [](const Standing& each) {
        const bool isAwaited = each.kind != 0 && (!each.sent || GameTime() - *each.sent < Network().LongestWait ||
                                                  Network().mWaitForPacketResult); // for its answer, maybe
        return each.answer != None && !isAwaited;
    });
    // Of two answered questions of one kind, the second is sent only when the first has left the
    // list; an unanswered first one holds it back too. Any result but 1 leaves `sent` empty, so
    // the next frame tries again.
    for (auto each = questions.begin(); each != questions.end(); ++each)
        if (each->answer != None && !each->sent && std::ranges::find(questions, each->kind, &Question::kind) == each &&
            Network().T_COMMUNITY(each->kind, each->answer, 0) == 1)
            each->sent = GameTime();
}

/// What others ask covers nothing but its own place.
void QuestionsOfOthers::TakeTaps(bool on) {
    takesTaps = on;
    const Ref<UIPopUpCommon>& box = UIController::Instance()->popup;
    if (!box)
        return;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!shows, box->dark);
    for (const Ref<TouchArea>& area : box->Object().All<TouchArea>()) {
        // The area on the popup's own object stays off as long as a question shows, even after the
        // first moment; those of the objects below it follow `on`.
        const bool coversAll = &area->Object() == &box->Object();
        area->unasked = shows;
        area->SetEnabled(on && !(shows && coversAll));
    }
}
