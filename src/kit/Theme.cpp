#include "kit/Theme.h"

namespace kit {

namespace {

Ref<Theme>& inUse() {
    static Ref<Theme> theme = make<Theme>();
    return theme;
}

}  // namespace

Theme& Theme::current() {
    return *inUse();
}

void Theme::setCurrent(Ref<Theme> theme) {
    inUse() = theme ? std::move(theme) : make<Theme>();
}

bool Theme::hasStyleOf(const Control& control) const {
    return styles.contains({typeid(control), control.styleName()});
}

void Theme::apply(Control& control) const {
    for (const Rule& rule : bases)
        rule(control);
    auto rule = styles.find({typeid(control), control.styleName()});
    if (rule == styles.end())
        rule = styles.find({typeid(control), ""});
    if (rule != styles.end())
        rule->second(control);
}

}  // namespace kit
