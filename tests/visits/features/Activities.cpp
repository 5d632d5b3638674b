/*
 * Adds tours for two features: one saves a picture of each strip entry after the first, the other
 * shows a page again at another time of day.
 */
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "visits/Visit.h"

namespace {

// Shows every entry of the strip, because one page can serve several entries.
void showAllEntries(Visitor& visitor) {
    kit::List& strip = *game::ModuleManager::view<game::activities::ActivitiesView>()->listNavition;
    // Index 1 is saved as "entry2", so the pictures count from 1.
    for (int index = 1; index < strip.dataProvider()->size(); ++index) {
        strip.setSelectedIndex(index);
        strip.scrollToIndex(index);
        visitor.savePicture("entry" + std::to_string(index + 1));
    }
}

void showServedMeal(Visitor& visitor) {
    // Goes back first, because open() starts from the city. The page is then opened anew with the
    // server's time at 13:30.
    visitor.returnToCity();
    visitor.server().switches.setTimeOfDay(13 * 60 + 30);
    visitor.open({.feature = "mealCare"});
    visitor.savePicture("served");
}

const RegisteredVisit meals({.feature = "mealCare", .tour = showServedMeal});
const RegisteredVisit activities({.feature = "activities", .tour = showAllEntries});

}  // namespace
