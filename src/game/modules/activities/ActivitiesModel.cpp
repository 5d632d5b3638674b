/*
 * Replaces the list of entries after a reply, and keeps the flag for the meals apart from it, so
 * that the flag outlasts a reload.
 */
#include "game/modules/activities/ActivitiesModel.h"

#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activities/Pages.h"
#include "game/net/cmd/ActivityCmd.h"

namespace game::activities {

void ActivitiesModel::initialize() {
    addService("openActivities", ActivityCmd::OPEN_ACTIVITY, &ActivitiesModel::openActivityCallback,
               {.reloadService = "openActivities"});
}

void ActivitiesModel::openActivityCallback(const Reply& reply) {
    // If the reply was lost, nobody knows whether the activities have changed: keep the list.
    if (reply.value.isNone() && listCollection)
        return;
    // A refused request counts as a list without activities. A lost first reply also gets here, so
    // that `listCollection` is no longer null afterwards.
    const Value activities = reply.accepted() ? reply.value["listVO"] : Value();
    listCollection = make<kit::ListCollection>(entriesFor(activities.records<ActivityListData>()));
    dispatch("OpenReturn");
}

int ActivitiesModel::getItemIndexByID(int id) const {
    for (int index = 0; listCollection && index < listCollection->size(); ++index)
        if (listCollection->at<ActivityEntry>(index)->id == id)
            return index;
    return -1;
}

void ActivitiesModel::setMealServed(bool isServed) {
    if (std::exchange(isChicken_, isServed) == isServed)
        return;
    // Makes the icon of the meals read the flag again. If there is no list yet, the index is -1
    // and only the flag is kept.
    if (const int mealIndex = getItemIndexByID(ActivitiesModule::MEAL); mealIndex >= 0)
        listCollection->updateAt(mealIndex);
}

}  // namespace game::activities
