// The looks of controls: rules by class and style name, applied once in a control's life.
#pragma once

#include <functional>
#include <map>
#include <typeindex>

#include "kit/Control.h"

namespace kit {

class Theme : public engine::Object {
public:
    /// The theme in use; never null.
    static Theme& current();
    static void setCurrent(Ref<Theme> theme);

    /// For a class and everything derived from it; applied in the order they were added, before any style.
    template <class T>
    void base(std::function<void(T&)> rule) {
        bases.push_back([rule = std::move(rule)](Control& control) {
            if (auto* matching = dynamic_cast<T*>(&control))
                rule(*matching);
        });
    }

    /// For exactly this class, by style name. The nameless rule serves names that have none of their own.
    template <class T>
    void style(std::string_view name, std::function<void(T&)> rule) {
        styles[{typeid(T), std::string(name)}] = [rule = std::move(rule)](Control& control) {
            rule(static_cast<T&>(control));
        };
    }

    void apply(Control& control) const;
    /// Whether there is a rule for exactly this control's class and style name.
    bool hasStyleOf(const Control& control) const;

private:
    using Rule = std::function<void(Control&)>;

    std::vector<Rule> bases;
    std::map<std::pair<std::type_index, std::string>, Rule> styles;
};

}  // namespace kit
