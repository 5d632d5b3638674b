#include "engine/io/Store.h"

#include "engine/core/Log.h"
#include "engine/io/Files.h"
#include "engine/io/Json.h"

namespace engine {

namespace {

constexpr double SAVE_DELAY = 1000;

std::map<std::string, Ref<Store>, std::less<>>& stores() {
    static std::map<std::string, Ref<Store>, std::less<>> all;
    return all;
}

}  // namespace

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
    : file("stores/" + std::string(name) + ".json"), saving(make<Timer>(SAVE_DELAY, this, &Store::flush, 1)) {
    const std::optional<Bytes> bytes = Folder::cache().read(file);
    if (!bytes)
        return;
    written.assign(bytes->begin(), bytes->end());
    const std::optional<Value> stored = parseJson(written);
    if (stored && stored->isObject())
        content = *stored;
    else
        log(file + " is damaged; starting with an empty one");
}

void Store::set(std::string_view key, Value value) {
    content.set(key, std::move(value));
    saving->start();
}

void Store::remove(std::string_view key) {
    content.remove(key);
    saving->start();
}

void Store::clear() {
    content = Value::object();
    saving->start();
}

bool Store::flush() {
    saving->reset();
    std::string text = toJson(content);
    if (text == written)
        return true;
    if (!Folder::cache().write(file, text))
        return false;
    written = std::move(text);
    return true;
}

}  // namespace engine
