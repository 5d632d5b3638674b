#include "engine/core/Object.h"

#include <algorithm>

#include "engine/core/Event.h"
#include "engine/core/Guard.h"

namespace engine {

/// Tells all weak references to one object whether it still exists. Is deleted when the object and all weak
/// references to it are gone.
struct WeakLink {
    Object* object;
    int referenceCount;
};

namespace {

void releaseLink(WeakLink* link) {
    if (link && --link->referenceCount == 0)
        delete link;
}

}  // namespace

/// The listeners of one object, in the order they were added.
class Listeners {
public:
    void add(std::string_view type, Callback<Event&> callback, bool once) {
        std::erase_if(entries, [](const auto& entry) { return !entry->callback.isAlive(); });
        for (const auto& entry : entries)
            if (entry->type == type && entry->callback.isSame(callback))
                return;
        entries.push_back(std::make_shared<Entry>(Entry{std::string(type), std::move(callback), once}));
    }

    template <class Condition>
    void remove(Condition condition) {
        std::erase_if(entries, [&](const auto& entry) {
            if (!condition(*entry))
                return false;
            entry->isRemoved = true;
            return true;
        });
    }

    bool has(std::string_view type) const {
        return std::any_of(entries.begin(), entries.end(), [&](const auto& entry) {
            return entry->type == type && entry->callback.isAlive();
        });
    }

    // Goes through a copy of the list. So a listener that is added meanwhile receives only the next event. A
    // listener that is removed meanwhile is not called any more.
    static void callListeners(Object& object, Event& event) {
        std::vector<std::shared_ptr<Entry>> matchingEntries;
        for (const auto& entry : object.listeners->entries)
            if (entry->type == event.type)
                matchingEntries.push_back(entry);
        for (const auto& entry : matchingEntries) {
            if (entry->isRemoved)
                continue;
            if (entry->once)
                object.listeners->remove([&](const Entry& other) { return &other == entry.get(); });
            event.currentTarget_ = &object;
            if (event.continuesAfterErrors)
                runGuarded([&] { entry->callback(event); });
            else
                entry->callback(event);
        }
    }

    /// The objects that end together with this one, see Object::adopt(). They are kept here, so that objects
    /// without listeners and parts stay small.
    std::vector<Ref<Object>> parts;

    struct Entry {
        std::string type;
        Callback<Event&> callback;
        bool once;
        bool isRemoved = false;
    };

private:
    std::vector<std::shared_ptr<Entry>> entries;
};

void intrusive_ptr_add_ref(const Object* object) {
    ++object->referenceCount;
}

void intrusive_ptr_release(const Object* object) {
    if (--object->referenceCount > 0)
        return;
    // From here on, nobody can get a new reference to this object from a weak one.
    object->clearWeakLink();
    // The destructor may create and release references to this object. With a count of 1, they do not delete
    // it a second time.
    object->referenceCount = 1;
    delete object;
}

Object::Object() = default;

Object::Object(const Object&) {
}

Object& Object::operator=(const Object&) {
    return *this;
}

Object::~Object() {
    clearWeakLink();
}

void Object::clearWeakLink() const {
    if (weakLink)
        weakLink->object = nullptr;
    releaseLink(std::exchange(weakLink, nullptr));
}

void Object::dispose() {
    if (isDisposed_)
        return;
    Ref<Object> keepAlive(this);
    isDisposed_ = true;
    onDispose();
}

void Object::onDispose() {
    off();
    if (listeners)
        for (const Ref<Object>& part : std::exchange(listeners->parts, {}))
            part->dispose();
}

void Object::addPart(Ref<Object> part) {
    if (!listeners)
        listeners = std::make_unique<Listeners>();
    listeners->parts.push_back(std::move(part));
}

Object* Object::eventParent() const {
    return nullptr;
}

void Object::addListener(std::string_view type, Callback<Event&> callback, bool once) {
    if (isDisposed_)
        return;
    if (!listeners)
        listeners = std::make_unique<Listeners>();
    listeners->add(type, std::move(callback), once);
}

void Object::removeListener(std::string_view type, const Callback<Event&>& callback) {
    if (listeners)
        listeners->remove(
            [&](const auto& entry) { return entry.type == type && entry.callback.isSame(callback); });
}

void Object::off(std::string_view type) {
    if (listeners)
        listeners->remove([&](const auto& entry) { return type.empty() || entry.type == type; });
}

void Object::offAll(const Object* owner) {
    if (listeners)
        listeners->remove([&](const auto& entry) { return entry.callback.belongsTo(owner); });
}

bool Object::hasListener(std::string_view type) const {
    return listeners && listeners->has(type);
}

void Object::dispatch(std::string_view type, Value data) {
    if (!listeners)
        return;
    Event event(type, std::move(data));
    dispatchEvent(event);
}

void Object::bubble(std::string_view type, Value data) {
    Event event(type, std::move(data), true);
    dispatchEvent(event);
}

void Object::dispatchEvent(Event& event) {
    event.target_ = this;
    std::vector<Ref<Object>> path{Ref<Object>(this)};
    if (event.bubbles)
        for (Object* parent = eventParent(); parent; parent = parent->eventParent())
            path.emplace_back(parent);
    for (const Ref<Object>& object : path) {
        if (object->listeners)
            Listeners::callListeners(*object, event);
        if (event.isStopped)
            return;
    }
}

WeakAnchor::WeakAnchor(const Object* object) {
    if (!object)
        return;
    if (!object->weakLink)
        object->weakLink = new WeakLink{const_cast<Object*>(object), 1};
    weakLink = object->weakLink;
    ++weakLink->referenceCount;
}

WeakAnchor::WeakAnchor(const WeakAnchor& other) : weakLink(other.weakLink) {
    if (weakLink)
        ++weakLink->referenceCount;
}

WeakAnchor::WeakAnchor(WeakAnchor&& other) noexcept : weakLink(std::exchange(other.weakLink, nullptr)) {
}

WeakAnchor& WeakAnchor::operator=(WeakAnchor other) noexcept {
    std::swap(weakLink, other.weakLink);
    return *this;
}

WeakAnchor::~WeakAnchor() {
    releaseLink(weakLink);
}

Object* WeakAnchor::object() const {
    return weakLink ? weakLink->object : nullptr;
}

Event::Event(std::string_view type, Value data, bool bubbles)
    : type(type), data(std::move(data)), bubbles(bubbles) {
}

}  // namespace engine
