// The activities window: a strip of icons, and below it the page of the selected activity.
//
// Each page is a feature of its own, whose view is an ActivityPage. Pages.cpp decides which pages are listed.
// A page whose feature does not exist in this game is left out.
//
// The module receives these events:
// - "showActivity" with the id of an entry: selects this entry, now or when the list has arrived.
// - "suggestActivity" with the id of an entry: the same, but only while nobody has chosen an entry. So the window
//   can open with another page than the first one.
// - "setMealTime" with true or false: whether this is the time of a meal that the player has not eaten yet,
//   according to the city's clock.
// - "setMealServed" with true or false: the server has said whether the player can eat a meal.
//
// The last two events show or hide the mark "under way" on the icon of the meals.
#pragma once

#include "game/base/Module.h"

namespace game::activities {

class ActivitiesModule : public Module {
public:
    static constexpr const char* NAME = "activities";
    /// The ids of entries that other parts of the game refer to.
    static constexpr int VIP = 2;
    static constexpr int MEAL = 27;
    static constexpr int MONTH = 30;

    /// The index of the entry that was selected last. The window opens with this entry.
    static inline int index = 0;

    ActivitiesModule() : Module(NAME) {}
    void initialize() override;

    /// Returns the module of a page, or null if it has not been built.
    static Module* getSubModule(std::string_view name);

protected:
    void onDispose() override;
};

}  // namespace game::activities
