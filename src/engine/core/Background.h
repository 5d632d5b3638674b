// Runs long work, such as decoding pictures, on other processor cores. The result comes back on the main
// thread.
//
//     inBackground(this, [bytes] { return Picture::decode(bytes, "lantern"); }, &LanternView::onPicture);
#pragma once

#include "engine/core/Object.h"

namespace engine {

class Background {
public:
    /// Passes finished results to their owners. The program calls this in every frame. If there are many
    /// results, some wait for the next frame.
    static void deliverResults();
    /// Waits until all work is finished and all results are delivered. Tests call this instead of sleeping.
    static void waitForAll();
    /// Waits until the work that has begun is finished, and drops everything else. main() calls this before the
    /// program ends or restarts, because work may use static objects, and a restart would cut off its files.
    static void end();

    /// Runs `work` on another thread, then `onDone` on the main thread. `work` must not touch any Object, nor
    /// anything else that belongs to the main thread.
    static void start(std::function<void()> work, std::function<void()> onDone);
};

/// Runs `work` on another thread, and passes its result to `function` on the main thread. If `owner` is
/// disposed by then, `function` is not called.
template <class Owner, class Work, class Function>
void inBackground(Owner* owner, Work work, Function function) {
    using Result = std::invoke_result_t<Work&>;
    auto result = std::make_shared<Result>();
    Background::start(
        [work = std::move(work), result]() mutable { *result = work(); },
        [callback = Callback<Result&>(owner, std::move(function)), result] { callback(*result); });
}

}  // namespace engine
