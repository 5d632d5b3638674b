// Long work on other cores, such as decoding pictures. The result comes back on the main thread.
//
//     inBackground(this, [bytes] { return Picture::decode(bytes, "map"); }, &Map::onPicture);
#pragma once

#include "engine/core/Object.h"

namespace engine {

class Background {
public:
    /// Hands over what is finished, in order and as far as it fits into a frame; the loop calls it each turn.
    static void deliver();
    /// Waits until everything is finished and handed over; tests do this in place of sleeping.
    static void finish();

    /// `work` must not touch objects, or anything else that belongs to the main thread.
    static void start(std::function<void()> work, std::function<void()> done);
};

/// The owner hears the result, unless it is gone by then.
template <class Owner, class Work, class Function>
void inBackground(Owner* owner, Work work, Function function) {
    using Result = std::invoke_result_t<Work&>;
    auto result = std::make_shared<Result>();
    Background::start(
        [work = std::move(work), result]() mutable { *result = work(); },
        [callback = Callback<Result&>(owner, std::move(function)), result] { callback(*result); });
}

}  // namespace engine
