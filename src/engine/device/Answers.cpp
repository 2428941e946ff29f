#include "engine/device/Answers.h"

#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

namespace engine {

void AnswerNextFrame(std::function<void()> answer) {
    static std::vector<std::function<void()>> answers;
    static const bool called [[maybe_unused]] = [] {
        AddFrameWork(FramePart::Input, [] {
            for (const auto& due : std::exchange(answers, {}))
                Guard("a device's answer", due);
        });
        return true;
    }();
    answers.push_back(std::move(answer));
}

} // namespace engine
