// From the server's plain objects to records, and from any value to a text for the log.
#pragma once

#include "engine/core/Record.h"

namespace game {

class ObjectTranslator {
public:
    /// Null for none.
    template <class T>
    static engine::Ref<T> toInstance(const engine::Value& object) {
        return object.to<T>();
    }
    /// Empty unless the log is open: it is a lot of text.
    static std::string toString(const engine::Value& object);
};

}  // namespace game
