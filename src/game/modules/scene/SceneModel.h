// Keeps the player's record in step with the server, and holds what the city is made of.
#pragma once

#include "game/base/Model.h"
#include "game/records/scene/BuildData.h"
#include "game/records/scene/NavitionData.h"
#include "kit/ListCollection.h"

namespace game::scene {

class SceneModel : public Model {
public:
    void initialize() override;

    /// The houses, by the place of their corner in the picture of the city.
    static const std::vector<Ref<BuildData>>& BUILD_INFO();
    /// The buttons of the lower edge.
    const Ref<kit::ListCollection> navitionListCollection = make<kit::ListCollection>();
    /// Null for a name that is none of them.
    Ref<NavitionData> getNavitionDataByName(std::string_view name) const;
    /// Shows a red dot on a button, or none for 0.
    void setNavitionFlag(std::string_view name, int flag);

    /// The guide explains the upgrade of cards, and turns the pages itself.
    static inline bool isFT = false;

private:
    void onUpdateUserInfo(const Reply& reply);
    void onNewNotification(const Reply& reply);
    void onAddUserInfo(const Reply& reply);
    void onOnlineActivityFlag(const Reply& reply);
    void onUpdateOrder(const Reply& reply);
};

}  // namespace game::scene
