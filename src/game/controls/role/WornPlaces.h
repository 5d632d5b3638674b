// The ten places where a general wears his equipment. Their records are made once and filled in place.
#pragma once

#include "game/records/role/RoleItemData.h"
#include "kit/ListCollection.h"

namespace game {

class WornPlaces {
public:
    WornPlaces();

    /// By equip_type: 1 to 5, and 6 to 10.
    const engine::Ref<kit::ListCollection> left = engine::make<kit::ListCollection>();
    const engine::Ref<kit::ListCollection> right = engine::make<kit::ListCollection>();

    /// Null for a type that is not worn.
    engine::Ref<RoleItemData> of(int equipType) const;
    /// Shows what somebody wears, by the server's list of all that he owns.
    void layOut(const engine::Value& entries) const;
};

}  // namespace game
