/*
 * Keeps a table of factories by id, from which a platform object opens its extension. Calls go to
 * the extension by name, and its "status" events come back through the listener set in
 * initialize(), which raises them again with the same data.
 */
#include "game/platform/NativeExtension.h"

#include <map>

#include "engine/core/Event.h"

namespace game {

using namespace engine;

namespace {

constexpr int UNAVAILABLE = -2;

using Factories = std::map<std::string, Ref<NativeExtension> (*)(), std::less<>>;

// The table is created at its first use, so factories can be registered even while static objects
// are being initialised.
Factories& factories() {
    static Factories factories;
    return factories;
}

}  // namespace

Ref<NativeExtension> NativeExtension::open(std::string_view id) {
    const auto found = factories().find(id);
    return found == factories().end() ? nullptr : found->second();
}

void NativeExtension::registerFactory(std::string_view id, Ref<NativeExtension> (*factory)()) {
    factories().insert_or_assign(std::string(id), factory);
}

void NativeExtension::report(std::string_view code, std::string level) {
    dispatch("status", {{"code", code}, {"level", std::move(level)}});
}

int ExtensionPlatform::initialize(const Value& arguments) {
    // After a failure `extension` stays null, so the next call tries again. After a success,
    // another call only repeats "Init" and adds no second listener.
    if (!extension) {
        extension = NativeExtension::open(id);
        if (!extension) {
            const std::string level = "<status><jcid>3</jcid><code>-2</code><cpid>" + id +
                                      "</cpid><message>SDK初始化失败，请检查网络联接</message></status>";
            dispatch("status", {{"code", "SDKInit"}, {"level", level}});
            return UNAVAILABLE;
        }
        extension->on("status", this, [this](Event& event) { dispatch("status", event.data); });
    }
    return extension->call("Init", arguments);
}

int ExtensionPlatform::call(std::string_view function, const Value& arguments) {
    return extension ? extension->call(function, arguments) : UNAVAILABLE;
}

}  // namespace game
