// Everything that is shared: records, models, display objects. Counted references, named events.
#pragma once

#include <boost/smart_ptr/intrusive_ptr.hpp>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Value.h"

namespace engine {

class Event;
class Object;
struct Lifeline;
class Listeners;
template <class... Args>
class Callback;

/// An intrusive reference. The count is not atomic: objects stay on the thread that made them.
/// Using an empty one throws, and so does an empty Weak.
template <class T>
using Ref = boost::intrusive_ptr<T>;

class Object {
public:
    Object();
    virtual ~Object();

    /// A copy is a new object: it takes over neither references nor listeners.
    Object(const Object&);
    Object& operator=(const Object&);

    /// The logical end. Idempotent, and safe inside the object's own events; memory goes with the last Ref.
    void dispose();
    bool isDisposed() const { return disposed; }

    /// Listens as long as `owner` lives. The same owner and method twice is one listener.
    /// The function takes an Event& or nothing.
    template <class Owner, class Function>
    void on(std::string_view type, Owner* owner, Function function);
    /// Listens for one event only.
    template <class Owner, class Function>
    void once(std::string_view type, Owner* owner, Function function);
    template <class Owner, class Function>
    void off(std::string_view type, Owner* owner, Function function);
    /// Drops all listeners of one type, or (without a type) all there are.
    void off(std::string_view type = {});
    /// Drops whatever `owner` listens for here.
    void offAll(const Object* owner);
    bool hasListener(std::string_view type) const;

    /// Raises an event here, and only here.
    void dispatch(std::string_view type, Value data = {});
    /// Raises an event that also reaches every parent, as the parents are at this moment.
    void bubble(std::string_view type, Value data = {});
    /// Dispatches an event that the caller has built.
    void dispatchEvent(Event& event);

protected:
    /// What this class releases at its end; called once. Call the base class last.
    virtual void onDispose();
    /// Where bubbling events go next.
    virtual Object* eventParent() const;

private:
    friend void intrusive_ptr_add_ref(const Object* object);
    friend void intrusive_ptr_release(const Object* object);
    friend class WeakAnchor;
    friend class Listeners;

    void listen(std::string_view type, Callback<Event&> callback, bool once);
    void unlisten(std::string_view type, const Callback<Event&>& callback);
    void loseLifeline() const;

    // Born with the reference that make() adopts, so that a constructor may hand out `this`.
    mutable int references = 1;
    bool disposed = false;
    mutable Lifeline* lifeline = nullptr;
    std::unique_ptr<Listeners> listeners;
};

void intrusive_ptr_add_ref(const Object* object);
void intrusive_ptr_release(const Object* object);

/// The one way to build an object.
template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return Ref<T>(new T(std::forward<Args>(args)...), false);
}

/// The untyped part of Weak.
class WeakAnchor {
public:
    WeakAnchor() = default;
    explicit WeakAnchor(const Object* object);
    WeakAnchor(const WeakAnchor& other);
    WeakAnchor(WeakAnchor&& other) noexcept;
    WeakAnchor& operator=(WeakAnchor other) noexcept;
    ~WeakAnchor();

    Object* object() const;

private:
    Lifeline* lifeline = nullptr;
};

/// A weak reference: it turns empty when its object is destroyed.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : anchor(object) {}
    Weak(const Ref<T>& object) : anchor(object.get()) {}

    T* get() const { return static_cast<T*>(anchor.object()); }
    Ref<T> lock() const { return Ref<T>(get()); }
    T* operator->() const {
        BOOST_ASSERT(anchor.object());
        return get();
    }
    explicit operator bool() const { return anchor.object(); }

private:
    WeakAnchor anchor;
};

}  // namespace engine

#include "engine/core/Callback.h"

namespace engine {

template <class Owner, class Function>
void Object::on(std::string_view type, Owner* owner, Function function) {
    listen(type, Callback<Event&>(owner, std::move(function)), false);
}

template <class Owner, class Function>
void Object::once(std::string_view type, Owner* owner, Function function) {
    listen(type, Callback<Event&>(owner, std::move(function)), true);
}

template <class Owner, class Function>
void Object::off(std::string_view type, Owner* owner, Function function) {
    unlisten(type, Callback<Event&>(owner, std::move(function)));
}

}  // namespace engine
