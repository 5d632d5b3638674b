/*
 * Joins the model and the view of this activity with the shared page controller, which needs no
 * subclass here.
 */
#include "game/modules/reStoredValue/ReStoreValueModule.h"

#include "game/modules/reStoredValue/ReStoreValueModel.h"
#include "game/modules/reStoredValue/ReStoreValueView.h"

namespace game::reStoredValue {

void ReStoreValueModule::initialize() {
    build<ReStoreValueModel, ReStoreValueView, ActivityPageController>();
}

}  // namespace game::reStoredValue
