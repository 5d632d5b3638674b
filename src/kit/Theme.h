// A theme sets the look of all controls. Its rules are for classes and style names, and are applied once,
// when a control is built.
#pragma once

#include <functional>
#include <map>
#include <typeindex>

#include "kit/Control.h"

namespace kit {

class Theme : public engine::Object {
public:
    /// Returns the theme that is used now. Never null.
    static Theme& current();
    static void setCurrent(Ref<Theme> theme);

    /// Adds a rule for a class and all classes derived from it. These rules are applied before any rule of a
    /// style, in the order in which they were added.
    template <class T>
    void addBaseRule(std::function<void(T&)> rule) {
        baseRules.push_back([rule = std::move(rule)](Control& control) {
            if (auto* matching = dynamic_cast<T*>(&control))
                rule(*matching);
        });
    }

    /// Adds a rule for controls of exactly this class and with this style name. The rule with an empty name
    /// is used for style names without a rule.
    template <class T>
    void addStyleRule(std::string_view name, std::function<void(T&)> rule) {
        styleRules[{typeid(T), std::string(name)}] = [rule = std::move(rule)](Control& control) {
            rule(static_cast<T&>(control));
        };
    }

    void apply(Control& control) const;
    /// Returns whether addStyleRule() has added a rule for exactly this control's class and style name.
    bool hasRuleFor(const Control& control) const;

private:
    using Rule = std::function<void(Control&)>;

    std::vector<Rule> baseRules;
    std::map<std::pair<std::type_index, std::string>, Rule> styleRules;
};

}  // namespace kit
