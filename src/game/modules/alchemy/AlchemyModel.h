// Creates and holds the model of each page of the alchemy window. Also creates the feature "cardProtect",
// which loads the list of protected cards.
#pragma once

#include "game/base/Model.h"

namespace game::alchemy {

class AlchemyModel : public Model {
public:
    /// Returns the model of one page, for example AlchemyModel::pageModel<DecomposeModel>().
    template <class T>
    static T& pageModel() {
        for (const auto& model : instance().models)
            if (auto* found = dynamic_cast<T*>(model.get()))
                return *found;
        throw std::logic_error("the alchemy has no such page");
    }

    void initialize() override;

    /// One model for each entry of pages(), in the same order; null for a page without a model.
    std::vector<Ref<Model>> models;

protected:
    void onDispose() override;

private:
    /// Returns this model, and registers the alchemy first if it does not exist yet.
    static AlchemyModel& instance();
};

}  // namespace game::alchemy
