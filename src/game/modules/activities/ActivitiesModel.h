// The entries of the activities window.
#pragma once

#include "game/base/Model.h"
#include "kit/ListCollection.h"

namespace game::activities {

/// Raises "OpenReturn" after every reply to "openActivities", good or not.
class ActivitiesModel : public Model {
public:
    void initialize() override;

    /// Of ActivityEntry. Null before the first reply; each reply brings a new one.
    Ref<kit::ListCollection> listCollection;
    /// The place of the first entry with this id, or -1.
    int getItemIndexByID(int id) const;

    /// Whether a meal can be eaten now.
    bool isChicken() const { return isMealServed; }
    void setIsChicken(bool isServed);

private:
    void openActivityCallback(const Reply& reply);

    bool isMealServed = false;
};

}  // namespace game::activities
