// Raises events of a part of a feature again on the feature's module, because other features can only listen
// there.
//
//     passOn(packs, {"openTearPackageResult", "returnTearPackageCardData"}, *this);
#pragma once

#include "engine/core/Event.h"

namespace game {

inline void passOn(engine::Object* part, std::initializer_list<const char*> events, engine::Object& front) {
    for (const char* event : events)
        part->on(event, &front,
                 [&front](engine::Event& raised) { front.dispatch(raised.type, raised.data); });
}

}  // namespace game
