// Something that happened, named by plain text.
#pragma once

#include <string>

#include "engine/core/Object.h"

namespace engine {

class Event {
public:
    explicit Event(std::string_view type, Value data = {}, bool bubbles = false);
    virtual ~Event() = default;

    const std::string type;
    Value data;
    const bool bubbles;
    /// An exception in one listener is reported, and the other listeners still run. Set for input events:
    /// whoever tracks a touch must get its end.
    bool survivesErrors = false;

    /// Who raised it.
    Object* target() const { return source.get(); }
    /// Who is listened on.
    Object* currentTarget() const { return current; }

    template <class T>
    T* target() const {
        return dynamic_cast<T*>(source.get());
    }

    /// The parents further up are not told.
    void stopPropagation() { stopped = true; }

private:
    friend class Object;
    friend class Listeners;

    Ref<Object> source;
    Object* current = nullptr;
    bool stopped = false;
};

}  // namespace engine
