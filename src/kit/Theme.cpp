/*
 * Holds the current theme and applies its rules to a control: first the base rules, then at most
 * one style rule.
 */
#include "kit/Theme.h"

namespace kit {

namespace {

Ref<Theme>& currentTheme() {
    static Ref<Theme> theme = make<Theme>();
    return theme;
}

}  // namespace

Theme& Theme::current() {
    return *currentTheme();
}

void Theme::setCurrent(Ref<Theme> theme) {
    // Null is replaced by a theme without rules, because current() dereferences the result.
    currentTheme() = theme ? std::move(theme) : make<Theme>();
}

bool Theme::hasRuleFor(const Control& control) const {
    return styleRules.contains({typeid(control), control.styleName()});
}

void Theme::apply(Control& control) const {
    for (const Rule& rule : baseRules)
        rule(control);
    auto rule = styleRules.find({typeid(control), control.styleName()});
    if (rule == styleRules.end())
        rule = styleRules.find({typeid(control), ""});
    if (rule != styleRules.end())
        rule->second(control);
}

}  // namespace kit
