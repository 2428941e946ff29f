/*
 * Wraps a routine in another that awaits it and reports its end.
 */
#include "core/CoroutineUtils.h"

static engine::Routine Report(engine::Routine routine, CoroutineUtils::Done done) {
    try {
        co_await std::move(routine);
    } catch (const std::exception& failure) {
        done(&failure);
        co_return;
    }
    // Outside the try, so that an exception from done itself does not call it twice.
    done(nullptr);
}

engine::RunningRoutine CoroutineUtils::StartThrowingCoroutine(engine::Component& owner, engine::Routine routine,
                                                              Done done) {
    return owner.Run(Report(std::move(routine), std::move(done)));
}
