#include "game/modules/activities/ActivitiesController.h"

#include "engine/core/Event.h"
#include "game/controls/EventPage.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModel.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activities/ActivitiesView.h"
#include "game/modules/activities/Pages.h"

namespace game::activities {

void ActivitiesController::initialize() {
    view()->on("addedToStage", this, [this] {
        model()->request("openActivities");
        showList();
    });
    view()->on("selectEntry", this, &ActivitiesController::onSelected);
    view()->on("pageFree", this, &ActivitiesController::onPageFree);
    model()->on("OpenReturn", this, &ActivitiesController::onOpenReturn);
    owner()->on("showActivity", this, &ActivitiesController::onShowActivity);
    owner()->on("setMealTime", this, &ActivitiesController::onMealTime);
    owner()->on("setMealServed", this,
                [this](const Event& event) { model<ActivitiesModel>()->setIsChicken(event.data.toBool()); });
    // Activities begin and end at midnight. So load the list again when a new hour begins, and when the
    // player is back after a lost connection.
    for (const char* news : {"BackInGame", "HourBegan"})
        whileShown(news, [this] { model()->request("openActivities"); });
}

void ActivitiesController::onShowActivity(const Event& event) {
    const int id = event.data.toInt();
    const bool isListFresh = view()->isOnStage() && !model()->isWaiting("openActivities");
    const int place = model<ActivitiesModel>()->getItemIndexByID(id);
    if (place >= 0 || isListFresh)
        ActivitiesModule::index = std::max(0, place);
    wanted = isListFresh ? std::nullopt : std::optional(id);
    if (view()->isOnStage())
        showList();
}

// The city raises this event with every heartbeat, but only a change counts. Otherwise the badge of a meal
// that the player has already eaten would come back.
void ActivitiesController::onMealTime(const Event& event) {
    if (std::exchange(isMealTime, event.data.toBool()) == event.data.toBool())
        return;
    model<ActivitiesModel>()->setIsChicken(isMealTime);
    ModuleManager::tellIfBuilt("mealCare", "mealTime");
}

void ActivitiesController::onOpenReturn() {
    const ActivitiesModel& entries = *model<ActivitiesModel>();
    if (!wanted && view<ActivitiesView>()->isPageBusy())
        return;
    if (wanted && entries.listCollection)
        ActivitiesModule::index = std::max(0, entries.getItemIndexByID(*std::exchange(wanted, {})));
    else if (entries.listCollection)
        followShown(*entries.listCollection);
    showList();
}

// Shows the list that has arrived while the page was busy.
void ActivitiesController::onPageFree() {
    if (view<ActivitiesView>()->listNavition->dataProvider() != model<ActivitiesModel>()->listCollection)
        onOpenReturn();
}

// Selects the same activity as before in a new list. Its index can change, because other activities begin and
// end.
void ActivitiesController::followShown(const kit::ListCollection& entries) {
    const auto isShown = [this](const Value& one) {
        const auto entry = one.as<ActivityEntry>();
        return shown && entry->id == shown->id && entry->module == shown->module &&
               (entry->vo ? entry->vo->type : 0) == (shown->vo ? shown->vo->type : 0);
    };
    const auto found = std::ranges::find_if(entries.items(), isShown);
    if (found != entries.items().end())
        ActivitiesModule::index = static_cast<int>(found - entries.items().begin());
}

void ActivitiesController::showList() {
    if (const auto& entries = model<ActivitiesModel>()->listCollection)
        view<ActivitiesView>()->showList(entries, ActivitiesModule::index);
}

void ActivitiesController::onSelected(const Event& event) {
    const int place = event.data.toInt();
    if (std::exchange(ActivitiesModule::index, place) != place)
        wanted.reset();
    const auto entry = model<ActivitiesModel>()->listCollection->at<ActivityEntry>(place);
    shown = entry;
    const Module* built = ActivitiesModule::getSubModule(entry->module);
    const auto* page = built ? dynamic_cast<EventPage*>(built->view()) : nullptr;
    // The page still shows the data of another activity. Remove the page, so that it is built again for this
    // activity.
    if (page && entry->vo && !page->isFor(*entry->vo))
        ModuleManager::removeModule(entry->module);
    view<ActivitiesView>()->showPage(ModuleManager::registerModule(entry->module)->view(), entry->vo);
}

}  // namespace game::activities
