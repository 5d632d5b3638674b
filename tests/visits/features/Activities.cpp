#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesView.h"
#include "visits/Visit.h"

namespace {

// Shows every entry of the strip, because one page can serve several entries.
void showAllEntries(Visitor& visitor) {
    kit::List& strip = *game::ModuleManager::view<game::activities::ActivitiesView>()->listNavition;
    for (int place = 1; place < strip.dataProvider()->size(); ++place) {
        strip.setSelectedIndex(place);
        strip.scrollToIndex(place);
        visitor.look("entry" + std::to_string(place + 1));
    }
}

void serveLunch(Visitor& visitor) {
    visitor.returnToCity();
    visitor.server().switches.setTimeOfDay(13 * 60 + 30);
    visitor.open({.feature = "mealCare"});
    visitor.look("served");
}

const Visiting meals({.feature = "mealCare", .tour = serveLunch});
const Visiting activities({.feature = "activities", .tour = showAllEntries});

}  // namespace
