// An event tells listeners that something happened to an object. It has a type, such as "touch", and can
// carry data.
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
    /// True if the event goes on to the parents of the object that raised it.
    const bool bubbles;
    /// If true, an exception in one listener is reported, and the other listeners still run. Only "touch"
    /// events set this, because every listener that follows a touch must also learn that the touch has ended.
    bool continuesAfterErrors = false;

    /// The object that raised the event.
    Object* target() const { return target_.get(); }
    /// The object whose listeners are being called now: the target or one of its parents.
    Object* currentTarget() const { return currentTarget_; }

    template <class T>
    T* target() const {
        return dynamic_cast<T*>(target_.get());
    }

    /// After this call, the event does not go on to the parents. The other listeners of the current object
    /// still receive it.
    void stopPropagation() { isStopped = true; }

private:
    friend class Object;
    friend class Listeners;

    Ref<Object> target_;
    Object* currentTarget_ = nullptr;
    bool isStopped = false;
};

}  // namespace engine
