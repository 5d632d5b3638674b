// Services that a phone offers outside the game: opened by an id, called by names, heard through "status".
#pragma once

#include "engine/core/Object.h"

namespace game {

/// Raises "status" with an object {code, level}; the level is a short XML text.
class NativeExtension : public engine::Object {
public:
    /// Null when this machine has no such extension.
    static engine::Ref<NativeExtension> open(std::string_view id);
    static void provide(std::string_view id, engine::Ref<NativeExtension> (*factory)());

    virtual int call(std::string_view function, const engine::Value& arguments) = 0;

protected:
    void report(std::string_view code, std::string level);
};

/// The game's side of one extension. Raises its "status" events anew.
class ExtensionPlatform : public engine::Object {
public:
    /// Opens the extension, unless it is open, and starts it. -2 when there is none.
    int initialize(const engine::Value& arguments = {});
    bool isOpen() const { return extension != nullptr; }

protected:
    explicit ExtensionPlatform(std::string id) : id(std::move(id)) {}
    /// -2 without an extension, which disturbs nobody.
    int call(std::string_view function, const engine::Value& arguments = {});

private:
    const std::string id;
    engine::Ref<NativeExtension> extension;
};

}  // namespace game
