// Small named stores that remember what the player chose, from one run to the next.
//
//     Store& setting = Store::named("setting");
//     const int music = setting.get("isMusic", 1);
//     setting.set("isMusic", 0);
#pragma once

#include "engine/core/Record.h"
#include "engine/time/Timer.h"

namespace engine {

class Store : public Object {
public:
    /// The same store for the same name, read from the cache folder at its first use.
    static Store& named(std::string_view name);
    /// Writes whatever has changed. The program's loop calls it when the game pauses and when it ends.
    static void flushAll();
    /// Reads the store; everybody but a test wants the shared one.
    explicit Store(std::string_view name);

    /// None when nothing is stored under the key. What was stored whole (a map, a list) may be changed in
    /// place.
    Value operator[](std::string_view key) const { return content[key]; }
    bool has(std::string_view key) const { return content.has(key); }
    /// The fallback when nothing is stored, or something of another kind.
    template <class T>
    T get(std::string_view key, T fallback) const;
    std::string get(std::string_view key, const char* fallback) const {
        return get(key, std::string(fallback));
    }

    /// Goes to the disk a moment later, together with what else changes until then.
    void set(std::string_view key, Value value);
    void remove(std::string_view key);
    void clear();
    /// Writes now; false when the disk refuses.
    bool flush();

private:
    std::string file;
    std::string written;
    Value content = Value::object();
    Ref<Timer> saving;
};

template <class T>
T Store::get(std::string_view key, T fallback) const {
    const Value stored = content[key];
    const Value::Kind wanted = Value(fallback).kind();
    const bool fits = stored.kind() == wanted || (stored.isNumber() && Value(fallback).isNumber());
    if (fits)
        FieldRules<T>::set(fallback, stored);
    return fallback;
}

}  // namespace engine
