// A function that belongs to an owner. Once the owner is disposed or destroyed, calling the function does
// nothing.
#pragma once

#include <cstring>
#include <functional>
#include <string>
#include <tuple>
#include <type_traits>

#include "engine/core/Object.h"

namespace engine {

namespace detail {

// Calls the function with these arguments. If it takes fewer arguments, the last ones are left out.
template <class Function, class Tuple, std::size_t... Index>
void callWithFirstArguments(Function& function, Tuple& arguments, std::index_sequence<Index...>) {
    if constexpr (std::is_invocable_v<Function&, std::tuple_element_t<Index, Tuple>...>)
        std::invoke(function, std::get<Index>(arguments)...);
    else if constexpr (sizeof...(Index) > 0)
        callWithFirstArguments(function, arguments, std::make_index_sequence<sizeof...(Index) - 1>());
    else
        static_assert(sizeof(Function) == 0, "this function does not fit what it is called with");
}

// Returns the bytes of a pointer to a method, so that two callbacks can be compared. Returns "" for a lambda,
// which never equals another.
template <class Function>
std::string identityOf(const Function& function) {
    if constexpr (std::is_member_function_pointer_v<Function>)
        return std::string(reinterpret_cast<const char*>(&function), sizeof function);
    else
        return {};
}

}  // namespace detail

template <class... Args>
class Callback {
public:
    Callback() = default;

    /// `function` is a method of the owner or anything else that can be called. It may take fewer arguments:
    /// then it receives only the first ones.
    template <class Owner, class Function>
    Callback(Owner* owner, Function function)
        : owner(owner), identity(detail::identityOf(function)), call(bind(owner, std::move(function))) {}

    void operator()(Args... args) const {
        Ref<Object> keepAlive(owner.object());
        if (keepAlive && !keepAlive->isDisposed())
            call(args...);
    }

    bool isAlive() const {
        const Object* object = owner.object();
        return object && !object->isDisposed();
    }
    bool belongsTo(const Object* object) const { return object && owner.object() == object; }
    bool isSame(const Callback& other) const {
        return !identity.empty() && identity == other.identity && belongsTo(other.owner.object());
    }
    explicit operator bool() const { return isAlive(); }

private:
    template <class Owner, class Function>
    static std::function<void(Args...)> bind(Owner* owner, Function function) {
        return [owner, function = std::move(function)](Args... args) mutable {
            std::tuple<Args...> arguments(args...);
            if constexpr (std::is_member_function_pointer_v<Function>) {
                auto method = [owner, &function](auto&&... given) -> decltype((owner->*function)(given...)) {
                    return (owner->*function)(given...);
                };
                detail::callWithFirstArguments(method, arguments, std::index_sequence_for<Args...>());
            } else {
                (void)owner;
                detail::callWithFirstArguments(function, arguments, std::index_sequence_for<Args...>());
            }
        };
    }

    WeakAnchor owner;
    std::string identity;
    std::function<void(Args...)> call;
};

template <class Owner, class Function>
void Object::on(std::string_view type, Owner* owner, Function function) {
    addListener(type, Callback<Event&>(owner, std::move(function)), false);
}

template <class Owner, class Function>
void Object::once(std::string_view type, Owner* owner, Function function) {
    addListener(type, Callback<Event&>(owner, std::move(function)), true);
}

template <class Owner, class Function>
void Object::off(std::string_view type, Owner* owner, Function function) {
    removeListener(type, Callback<Event&>(owner, std::move(function)));
}

}  // namespace engine
