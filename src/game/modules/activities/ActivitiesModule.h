// The activities window: a strip of icons, and below it the page of the selected one.
//
// A page is a feature of its own whose view is an EventPage. Pages.cpp says when each is listed; one that the
// game does not offer is left out.
//
// Hears "showActivity" with the id of an entry, which is selected now or when the list comes; and for the
// badge on the meal "setMealTime" (by the clock) and "setMealServed" (by the server), with true or false.
#pragma once

#include "game/base/Module.h"

namespace game::activities {

class ActivitiesModule : public Module {
public:
    static constexpr const char* NAME = "activities";
    /// Ids of entries that others lead to.
    static constexpr int VIP = 2;
    static constexpr int MEAL = 27;

    /// The place in the strip that was selected last; the window opens with it.
    static inline int index = 0;

    ActivitiesModule() : Module(NAME) {}
    void initialize() override;

    /// A page that has been built, or null.
    static Module* getSubModule(std::string_view name);

protected:
    void onDispose() override;
};

}  // namespace game::activities
