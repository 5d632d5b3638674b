// Raises events of a part of a feature again on the feature's module, because other features can only listen
// there.
//
//     forwardEvents(packs, {"openTearPackageResult", "returnTearPackageCardData"}, *this);
#pragma once

#include "engine/core/Event.h"

namespace game {

inline void forwardEvents(engine::Object* part, std::initializer_list<const char*> events,
                          engine::Object& module) {
    for (const char* event : events)
        part->on(event, &module,
                 [&module](engine::Event& raised) { module.dispatch(raised.type, raised.data); });
}

}  // namespace game
