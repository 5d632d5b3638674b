// The base class of everything that is shared, such as records, models and display objects. An object lives
// until the last reference to it is gone, and it can raise events.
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
struct WeakLink;
class Listeners;
template <class... Args>
class Callback;

/// A reference that keeps its object alive. Use an object only on the thread that created it, because the
/// references are not counted atomically. Using an empty Ref throws, and so does using an empty Weak.
template <class T>
using Ref = boost::intrusive_ptr<T>;

class Object {
public:
    Object();
    virtual ~Object();

    /// A copy is a new object: it copies neither the references nor the listeners.
    Object(const Object&);
    Object& operator=(const Object&);

    /// Ends the work of this object: onDispose() releases what it uses. Further calls do nothing. The memory
    /// is freed when the last Ref is gone.
    void dispose();
    bool isDisposed() const { return isDisposed_; }

    /// Calls `function` for every event of this type. The calls end with off(), or when `owner` or this
    /// object is disposed or destroyed. `function` takes an Event& or nothing. Adding the same method of the
    /// same owner again changes nothing.
    template <class Owner, class Function>
    void on(std::string_view type, Owner* owner, Function function);
    /// Like on(), but only for the next event of this type.
    template <class Owner, class Function>
    void once(std::string_view type, Owner* owner, Function function);
    /// Removes a listener. `function` must be a method, because lambdas can't be compared.
    template <class Owner, class Function>
    void off(std::string_view type, Owner* owner, Function function);
    /// Removes all listeners for one type of event, or every listener if `type` is empty.
    void off(std::string_view type = {});
    /// Removes all listeners of this object that belong to `owner`.
    void offAll(const Object* owner);
    bool hasListener(std::string_view type) const;

    /// Raises an event on this object only, not on its parents.
    void dispatch(std::string_view type, Value data = {});
    /// Raises an event on this object, then on each of its parents. If a listener moves the object meanwhile,
    /// the event still goes to the old parents.
    void bubble(std::string_view type, Value data = {});
    /// Raises an event that the caller has created.
    void dispatchEvent(Event& event);

protected:
    /// Returns the part, and disposes of it together with this object. Use this for timers, pop-ups and
    /// models. A container disposes of its children anyway.
    ///     const Ref<Countdown> countdown = adopt(make<Countdown>());
    template <class Part>
    Ref<Part> adopt(Ref<Part> part) {
        addPart(part);
        return part;
    }
    /// Releases what this class uses. dispose() calls this once. An override must also call the function of
    /// its base class, usually last.
    virtual void onDispose();
    /// The parent that receives a bubbling event after this object, or null.
    virtual Object* eventParent() const;

private:
    friend void intrusive_ptr_add_ref(const Object* object);
    friend void intrusive_ptr_release(const Object* object);
    friend class WeakAnchor;
    friend class Listeners;

    void addListener(std::string_view type, Callback<Event&> callback, bool once);
    void removeListener(std::string_view type, const Callback<Event&>& callback);
    void addPart(Ref<Object> part);
    void clearWeakLink() const;

    // Begins at 1 for the reference that make() returns. So a constructor can already create references to
    // `this`.
    mutable int referenceCount = 1;
    bool isDisposed_ = false;
    mutable WeakLink* weakLink = nullptr;
    std::unique_ptr<Listeners> listeners;
};

void intrusive_ptr_add_ref(const Object* object);
void intrusive_ptr_release(const Object* object);

/// Creates an object. Use this instead of `new`.
template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return Ref<T>(new T(std::forward<Args>(args)...), false);
}

/// A weak reference to an object of any type. Weak and Callback are built on it.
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
    WeakLink* weakLink = nullptr;
};

/// A reference that does not keep its object alive. It becomes empty when the object is destroyed.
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

// Contains the templates of on(), once() and off().
#include "engine/core/Callback.h"
