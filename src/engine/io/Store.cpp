#include "engine/io/Store.h"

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
    : fileName("stores/" + std::string(name) + ".json"),
      saveTimer(make<Timer>(SAVE_DELAY_MILLISECONDS, this, &Store::flush, 1)) {
    const std::optional<Bytes> bytes = Folder::cache().read(fileName);
    if (!bytes)
        return;
    writtenText.assign(bytes->begin(), bytes->end());
    const std::optional<Value> stored = parseJson(writtenText);
    if (stored && stored->isObject())
        content = *stored;
    else
        log(fileName + " is damaged; starting with an empty one");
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

bool Store::flush() {
    saveTimer->reset();
    std::string text = toJson(content);
    if (text == writtenText)
        return true;
    if (!Folder::cache().write(fileName, text))
        return false;
    writtenText = std::move(text);
    return true;
}

}  // namespace engine
