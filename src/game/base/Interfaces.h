// What the parts of a feature know of one another.
#pragma once

#include "engine/core/Record.h"

/// The game speaks the engine's words without a prefix.
namespace game {
using namespace engine;
}

namespace game {

class IAssetFactory;
class IController;
class IModel;
class IView;

/// Every object of the engine raises events and can be disposed.
using IDisposable = engine::Object;
using IEventDispatcher = engine::Object;

/// A feature, as others see it: they raise commands on it and listen for what came of them.
class IModule : public IEventDispatcher {
public:
    virtual IModel* model() const = 0;
    virtual IView* view() const = 0;
    virtual IController* controller() const = 0;
};

/// Talks to the server and keeps what it said.
class IModel : public IEventDispatcher {
public:
    virtual void initialize() = 0;
    /// Sends a request by the name of its service.
    virtual void request(std::string_view name, Value data) = 0;
    void request(std::string_view name) { request(name, Value()); }
    /// request("buyLantern", {{"id", 5}, {"num", 2}})
    void request(std::string_view name, std::initializer_list<std::pair<std::string_view, Value>> fields) {
        request(name, Value::object(fields));
    }
    virtual IModule* owner() const = 0;
    virtual void setOwner(IModule* owner) = 0;
};

/// Turns what the player wants into requests, and what the model learned into pictures.
class IController : public IDisposable {
public:
    virtual void settle(IView* view, IModel* model) = 0;
    virtual IModule* owner() const = 0;
    virtual void setOwner(IModule* owner) = 0;
};

/// What the player sees. A view is a control of the kit, which is an engine object already.
class IView {
public:
    /// Where the registry shows a view. It opens windows and full windows only.
    enum class Slot { None, Window, FullWindow };

    virtual void settle(IModel* model, IAssetFactory* assets) = 0;
    virtual IModule* owner() const = 0;
    virtual void setOwner(IModule* owner) = 0;
    virtual Slot slot() const { return Slot::None; }
    /// The control that this view is.
    virtual Object* object() = 0;

protected:
    ~IView() = default;
};

/// One request that a model can make, and what happens to its reply.
class IService : public IDisposable {
public:
    virtual void request(Value data) = 0;
    virtual void response(const Value& value, const Value& request) = 0;
};

}  // namespace game
