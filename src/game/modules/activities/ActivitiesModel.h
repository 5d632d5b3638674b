// Loads the list of activities, and keeps the entries of the activities window.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::activities {

/// Raises "OpenReturn" when `listCollection` has been replaced. This happens after every reply to
/// "openActivities", even if the server refused the request. If no reply comes, an existing list is kept and
/// no event is raised.
class ActivitiesModel : public Model {
public:
    void initialize() override;

    /// The entries, as ActivityEntry records. Null until the first request has ended. Each reply brings a new
    /// collection.
    Ref<kit::ListCollection> listCollection;
    /// Returns the index of the first entry with this id, or -1 if there is none.
    int getItemIndexByID(int id) const;

    /// True while a meal is served that the player can eat. The icon of the meals then has the mark "under
    /// way".
    bool isChicken() const { return isChicken_; }
    void setMealServed(bool isServed);

private:
    void openActivityCallback(const Reply& reply);

    bool isChicken_ = false;
};

}  // namespace game::activities
