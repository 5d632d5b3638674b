/*
 * Keeps each store as a JSON text in the cache folder. A change edits the values in memory and
 * starts a timer; when it fires, save() turns them into text and lets a background task write it,
 * while flush() writes on the calling thread. The store and its tasks share the StoreFile, so a
 * task can still finish when the store is gone.
 */
#include "engine/io/Store.h"

#include <mutex>

#include "engine/core/Background.h"
#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace engine {

namespace {

constexpr double SAVE_DELAY_MILLISECONDS = 1000;

std::map<std::string, Ref<Store>, std::less<>>& stores() {
    static std::map<std::string, Ref<Store>, std::less<>> openStores;
    return openStores;
}

}  // namespace

// The file of a store. Several threads can write it, and an older text never replaces a newer one.
class StoreFile {
public:
    explicit StoreFile(std::string_view storeName) : name("stores/" + std::string(storeName) + ".json") {}

    /// Writes the text, unless this version or a newer one is already on the disk. Returns false if it fails.
    bool write(const std::string& text, int version) {
        const std::lock_guard lock(mutex);
        // If save() has queued version 3 and flush() then writes version 4, the late task finds 3
        // <= 4 and skips its older text. Version 0 is the text as it was read, so it is not
        // written back.
        if (version <= writtenVersion)
            return true;
        if (!Folder::cache().write(name, text))
            return false;
        writtenVersion = version;
        return true;
    }

    const std::string name;

private:
    std::mutex mutex;
    int writtenVersion = 0;
};

Store& Store::named(std::string_view name) {
    auto found = stores().find(name);
    if (found == stores().end())
        found = stores().emplace(name, make<Store>(name)).first;
    return *found->second;
}

void Store::flushAll() {
    for (const auto& [name, store] : stores())
        store->flush();
}

Store::Store(std::string_view name)
    : file(std::make_shared<StoreFile>(name)),
      saveTimer(make<Timer>(SAVE_DELAY_MILLISECONDS, this, &Store::save, 1)) {
    const std::optional<Bytes> bytes = Folder::cache().read(file->name);
    if (!bytes)
        return;
    text.assign(bytes->begin(), bytes->end());
    const std::optional<Value> stored = parseJson(text);
    if (stored && stored->isObject())
        content = *stored;
    else
        log(file->name + " is damaged; starting with an empty one");
}

void Store::set(std::string_view key, Value value) {
    content.set(key, std::move(value));
    saveTimer->start();
}

void Store::remove(std::string_view key) {
    content.remove(key);
    saveTimer->start();
}

void Store::clear() {
    content = Value::object();
    saveTimer->start();
}

void Store::updateText() {
    saveTimer->reset();
    std::string newText = toJson(content);
    // Comparing the texts also finds values that were changed in place without set(). After a
    // failed write, unchanged values keep their version, and the next flush() tries again.
    if (newText == text)
        return;
    text = std::move(newText);
    ++version;
}

void Store::save() {
    updateText();
    // The task gets its own copies, because the store can change its text while the task runs.
    Background::start([file = file, text = text, version = version] { file->write(text, version); }, [] {});
}

bool Store::flush() {
    updateText();
    return file->write(text, version);
}

}  // namespace engine
