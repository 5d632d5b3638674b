// Converts objects of the server to records, and any value to a text for the log.
#pragma once

#include "engine/core/Record.h"

namespace game {

class ObjectTranslator {
public:
    /// Returns null if the value is no object.
    template <class T>
    static engine::Ref<T> toInstance(const engine::Value& object) {
        return object.to<T>();
    }
    /// Returns "" unless GameConfig::isOpenLogger is set, because the text is long.
    static std::string toString(const engine::Value& object);
};

}  // namespace game
