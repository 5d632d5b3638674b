// Holds the model of each page.
#pragma once

#include "game/base/Model.h"

namespace game::alchemy {

class AlchemyModel : public Model {
public:
    /// How the pages find one another: AlchemyModel::page<DecomposeModel>()
    template <class T>
    static T& page() {
        for (const auto& model : instance().models)
            if (auto* found = dynamic_cast<T*>(model.get()))
                return *found;
        throw std::logic_error("the alchemy has no such page");
    }

    void initialize() override;

    /// One for each row of pages(); null where it has none.
    std::vector<Ref<Model>> models;

protected:
    void onDispose() override;

private:
    /// Built first if need be.
    static AlchemyModel& instance();
};

}  // namespace game::alchemy
