// Stores for settings and other small data that the game must remember after it has ended.
//
//     Store& setting = Store::named("setting");
//     const int music = setting.get("isMusic", 1);
//     setting.set("isMusic", 0);
#pragma once

#include "engine/core/Record.h"
#include "engine/time/Timer.h"

namespace engine {

class StoreFile;

class Store : public Object {
public:
    /// Returns the store with this name, always the same object. It is read from the cache folder at the
    /// first call.
    static Store& named(std::string_view name);
    /// Calls flush() for all stores. The program does this when it is hidden and when it ends.
    static void flushAll();
    /// Reads a store from the disk. Only tests need a store of their own; all other code calls named().
    explicit Store(std::string_view name);

    /// Returns the value that is stored under the key, or none. If it is an object or an array, it can be
    /// changed in place: the change is written with the next save() or flush().
    Value operator[](std::string_view key) const { return content[key]; }
    bool has(std::string_view key) const { return content.has(key); }
    /// Returns `fallback` if the key has no value, or a value of another kind. All numbers are the same kind.
    template <class T>
    T get(std::string_view key, T fallback) const;
    std::string get(std::string_view key, const char* fallback) const {
        return get(key, std::string(fallback));
    }

    /// The store is written to the disk about a second later, together with other changes.
    void set(std::string_view key, Value value);
    void remove(std::string_view key);
    void clear();
    /// Writes the store to the disk now, but on another thread. So the game goes on while a slow disk works.
    void save();
    /// Writes the store to the disk, and returns when this is done. Returns false if it fails.
    bool flush();

private:
    void updateText();

    std::shared_ptr<StoreFile> file;
    /// What the file contains, or will contain in a moment.
    std::string text;
    int version = 0;
    Value content = Value::object();
    Ref<Timer> saveTimer;
};

template <class T>
T Store::get(std::string_view key, T fallback) const {
    const Value stored = content[key];
    const Value::Kind expectedKind = Value(fallback).kind();
    const bool fits = stored.kind() == expectedKind || (stored.isNumber() && Value(fallback).isNumber());
    if (fits)
        FieldRules<T>::set(fallback, stored);
    return fallback;
}

}  // namespace engine
