#include "ui/framework/popups/QuestionsOfOthers.h"

#include "engine/scene/SceneObject.h"
#include "ui/framework/UIController.h"

using namespace engine;

namespace {

Ref<QuestionsOfOthers> Present() {
    const Ref<UIController> screens = UIController::Instance();
    return screens ? screens->Object().Get<QuestionsOfOthers>() : nullptr;
}

} // namespace

bool QuestionsOfOthers::Ask(Question question) {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens)
        return false;
    auto& questions = screens->Object().GetOrAdd<QuestionsOfOthers>();
    if (!screens->popup && questions.waiting.empty())
        questions.Open(std::move(question));
    else if (questions.waiting.size() < MostWaiting)
        questions.waiting.push_back(std::move(question));
    else
        return false;
    return true;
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
    if (const Ref<QuestionsOfOthers> questions = Present(); questions && questions->open)
        questions->waiting.insert(questions->waiting.begin(), *std::exchange(questions->open, std::nullopt));
}

void QuestionsOfOthers::BoxIsCleared() {
    if (const Ref<QuestionsOfOthers> questions = Present())
        questions->open.reset();
}

void QuestionsOfOthers::Frame() {
    const Ref<UIController> screens = UIController::Instance();
    if (waiting.empty() || !screens || screens->popup)
        return;
    Question next = std::move(waiting.front());
    waiting.erase(waiting.begin());
    Open(std::move(next));
}

void QuestionsOfOthers::Open(Question question) {
    question.ask();
    open = std::move(question);
}
