#include "ui/framework/popups/QuestionsOfOthers.h"

#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TouchArea.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

namespace {

Ref<QuestionsOfOthers> Present() {
    const Ref<UIController> screens = UIController::Instance();
    return screens ? Ref<QuestionsOfOthers>(screens->Object().GetOrAdd<QuestionsOfOthers>()) : nullptr;
}

} // namespace

bool QuestionsOfOthers::Ask(Question question) {
    const Ref<QuestionsOfOthers> questions = Present();
    if (!questions || questions->waiting.size() >= MostWaiting || questions->ComesTooSoon(question))
        return false;
    if (questions->waiting.empty() && questions->BoxIsFree())
        questions->Open(std::move(question));
    else
        questions->waiting.push_back(std::move(question));
    return true;
}

/// If not, it is remembered.
bool QuestionsOfOthers::ComesTooSoon(const Question& question) {
    const double now = GameTime();
    std::erase_if(asked, [&](const Asked& before) { return now - before.when >= SecondsToAskAgain; });
    const bool again = std::ranges::any_of(asked, [&](const Asked& before) {
        return before.kind == question.kind && before.asker == question.asker &&
               before.askerNumber == question.askerNumber;
    });
    if (!again)
        asked.push_back({question.kind, question.asker, question.askerNumber, now});
    return again;
}

bool QuestionsOfOthers::BoxIsFree() const {
    return !UIController::Instance()->popup && GameTime() - cleared >= Pause;
}

void QuestionsOfOthers::Withdraw(int32_t kind, int32_t asker, int32_t askerNumber) {
    const Ref<QuestionsOfOthers> questions = Present();
    if (!questions)
        return;
    const auto isMeant = [&](const Question& question) {
        return question.kind == kind && question.asker == asker && question.askerNumber == askerNumber;
    };
    std::erase_if(questions->waiting, isMeant);
    if (questions->open && isMeant(*questions->open))
        UIController::ClosePopup();
}

void QuestionsOfOthers::BoxIsTaken() {
    const Ref<QuestionsOfOthers> questions = Present();
    if (!questions || !questions->open)
        return;
    questions->TakeTaps(true);
    questions->waiting.insert(questions->waiting.begin(), *std::exchange(questions->open, std::nullopt));
}

void QuestionsOfOthers::BoxIsCleared() {
    const Ref<QuestionsOfOthers> questions = Present();
    if (!questions)
        return;
    questions->open.reset();
    questions->takesTaps = true;
    questions->cleared = GameTime();
}

void QuestionsOfOthers::Frame() {
    if (!takesTaps && GameTime() - opened >= FirstMoment)
        TakeTaps(true);
    if (waiting.empty() || !BoxIsFree())
        return;
    Question next = std::move(waiting.front());
    waiting.erase(waiting.begin());
    Open(std::move(next));
}

void QuestionsOfOthers::Open(Question question) {
    question.ask();
    open = std::move(question);
    opened = GameTime();
    TakeTaps(false);
}

void QuestionsOfOthers::TakeTaps(bool on) {
    takesTaps = on;
    if (const Ref<UIPopUpCommon>& box = UIController::Instance()->popup)
        for (const Ref<TouchArea>& area : box->Object().All<TouchArea>())
            area->SetEnabled(on);
}
