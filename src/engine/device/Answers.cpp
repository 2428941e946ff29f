/*
 * Queues callbacks and runs them in the input part of a frame; the first call registers that work,
 * once.
 */
#include "engine/device/Answers.h"

#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

namespace engine {

namespace {

std::vector<std::function<void()>>& Due() {
    static std::vector<std::function<void()>> answers;
    return answers;
}

} // namespace

void AnswerNextFrame(std::function<void()> answer) {
    static const bool called [[maybe_unused]] = [] {
        AddFrameWork(FramePart::Input, [] {
            // The queue is emptied before the first call, so an answer that asks again waits for
            // the next frame. ForgetAnswers does not stop those already taken out.
            for (const auto& due : std::exchange(Due(), {}))
                Guard("a device's answer", due);
        });
        return true;
    }();
    Due().push_back(std::move(answer));
}

void ForgetAnswers() {
    Due().clear();
}

} // namespace engine
