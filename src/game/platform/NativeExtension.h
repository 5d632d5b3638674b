// Services that the phone provides, such as voice chat. The game opens a service by its id and calls its
// functions by name. The service answers with "status" events.
#pragma once

#include "engine/core/Object.h"

namespace game {

/// Raises "status" with an object {code, level}. `level` is a short XML text with the details.
class NativeExtension : public engine::Object {
public:
    /// Returns the extension with this id, or null if this machine does not have it.
    static engine::Ref<NativeExtension> open(std::string_view id);
    /// Makes an extension known. `factory` creates it when it is opened.
    static void registerFactory(std::string_view id, engine::Ref<NativeExtension> (*factory)());

    /// Calls a function of the extension. Returns 0 if the call was accepted.
    virtual int call(std::string_view function, const engine::Value& arguments) = 0;

protected:
    void report(std::string_view code, std::string level);
};

/// The base class for the game's access to one extension. It raises the "status" events of the extension
/// again.
class ExtensionPlatform : public engine::Object {
public:
    /// Opens the extension if it is not open yet, and starts it. If this machine does not have the extension,
    /// raises "status" with the code "SDKInit", and returns -2.
    int initialize(const engine::Value& arguments = {});
    bool isOpen() const { return extension != nullptr; }

protected:
    explicit ExtensionPlatform(std::string id) : id(std::move(id)) {}
    /// Calls a function of the extension. If there is no extension, does nothing and returns -2.
    int call(std::string_view function, const engine::Value& arguments = {});

private:
    const std::string id;
    engine::Ref<NativeExtension> extension;
};

}  // namespace game
