#include "game/modules/activities/ActivitiesController.h"

#include "engine/core/Event.h"
#include "game/controls/ActivityPage.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/activities/ActivitiesModule.h"
#include "game/modules/activities/Pages.h"

namespace game::activities {

void ActivitiesController::initialize() {
    view()->on("addedToStage", this, [this] {
        model()->request("openActivities");
        // Who only wants to see the VIP levels does not notice new activities.
        if (requestedId != ActivitiesModule::VIP)
            markActivitiesSeen();
        showList();
    });
    view()->on("selectEntry", this, &ActivitiesController::onSelected);
    view()->on("pageFree", this, &ActivitiesController::onPageFree);
    model()->on("OpenReturn", this, &ActivitiesController::onOpenReturn);
    owner()->on("showActivity", this, &ActivitiesController::onShowActivity);
    owner()->on("suggestActivity", this, [this](const Event& event) {
        if (!isEntryChosen)
            onShowActivity(event);
    });
    owner()->on("setMealTime", this, &ActivitiesController::onMealTime);
    owner()->on("setMealServed", this,
                [this](const Event& event) { model()->setMealServed(event.data.toBool()); });
    // The list may have changed when a new hour begins, and when the player is back after a lost connection.
    // So load it again.
    for (const char* eventName : {"BackInGame", "HourBegan"})
        onGameEventWhileShown(eventName, [this] { model()->request("openActivities"); });
}

void ActivitiesController::onShowActivity(const Event& event) {
    isEntryChosen = true;
    const int id = event.data.toInt();
    const bool isListFresh = view()->isOnStage() && !model()->isWaiting("openActivities");
    const int entryIndex = model()->getItemIndexByID(id);
    if (entryIndex >= 0 || isListFresh)
        ActivitiesModule::index = std::max(0, entryIndex);
    requestedId = isListFresh ? std::nullopt : std::optional(id);
    if (view()->isOnStage())
        showList();
}

// The city raises this event with every heartbeat, but only a change counts. Otherwise the mark "under way"
// would come back for a meal that the player has already eaten.
void ActivitiesController::onMealTime(const Event& event) {
    if (std::exchange(isMealTime, event.data.toBool()) == event.data.toBool())
        return;
    model()->setMealServed(isMealTime);
    ModuleManager::tellIfBuilt("mealCare", "mealTime");
}

void ActivitiesController::onOpenReturn() {
    if (!requestedId && view()->isPageBusy())
        return;
    if (requestedId && model()->listCollection)
        ActivitiesModule::index = std::max(0, model()->getItemIndexByID(*std::exchange(requestedId, {})));
    else if (model()->listCollection)
        keepShownEntrySelected(*model()->listCollection);
    showList();
}

// Shows the new list if one has arrived while the page was busy.
void ActivitiesController::onPageFree() {
    if (view()->listNavition->dataProvider() != model()->listCollection)
        onOpenReturn();
}

// Selects the same activity as before in a new list. Its index can change, because other activities begin and
// end.
void ActivitiesController::keepShownEntrySelected(const kit::ListCollection& entries) {
    const auto isShownEntry = [this](const Value& item) {
        const auto entry = item.as<ActivityEntry>();
        return shownEntry && entry->id == shownEntry->id && entry->module == shownEntry->module &&
               (entry->vo ? entry->vo->type : 0) == (shownEntry->vo ? shownEntry->vo->type : 0);
    };
    // Several activities can have the same type, so do not select the first one if the index is still right.
    if (const int index = ActivitiesModule::index; index < entries.size() && isShownEntry(entries.at(index)))
        return;
    const auto found = std::ranges::find_if(entries.items(), isShownEntry);
    if (found != entries.items().end())
        ActivitiesModule::index = static_cast<int>(found - entries.items().begin());
}

void ActivitiesController::showList() {
    if (const auto& entries = model()->listCollection)
        view()->showList(entries, ActivitiesModule::index);
}

void ActivitiesController::onSelected(const Event& event) {
    const int entryIndex = event.data.toInt();
    if (std::exchange(ActivitiesModule::index, entryIndex) != entryIndex) {
        isEntryChosen = true;
        requestedId.reset();
    }
    const auto entry = model()->listCollection->at<ActivityEntry>(entryIndex);
    shownEntry = entry;
    const Module* existingModule = ActivitiesModule::getSubModule(entry->module);
    const auto* page = existingModule ? dynamic_cast<ActivityPage*>(existingModule->view()) : nullptr;
    // If the page still shows the data of another activity, remove the page, so that it is built again for
    // this activity.
    if (page && entry->vo && !page->isFor(*entry->vo))
        ModuleManager::removeModule(entry->module);
    view()->showPage(ModuleManager::registerModule(entry->module)->view(), entry->vo);
}

}  // namespace game::activities
