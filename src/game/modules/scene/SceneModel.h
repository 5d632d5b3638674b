// Updates the player's data when the server reports changes, and lists the buildings of the city and the
// buttons at its lower edge.
#pragma once

#include "game/base/Model.h"
#include "game/records/scene/BuildData.h"
#include "game/records/scene/NavitionData.h"
#include "kit/ListCollection.h"

namespace game::scene {

class SceneModel : public Model {
public:
    void initialize() override;

    /// Returns the buildings, with the position of each one's upper left corner in the picture of the city.
    static const std::vector<Ref<BuildData>>& BUILD_INFO();
    /// The buttons at the lower edge.
    const Ref<kit::ListCollection> navitionListCollection = make<kit::ListCollection>();
    /// Returns null if there is no button with this name.
    Ref<NavitionData> getNavitionDataByName(std::string_view name) const;
    /// Shows a badge on the button with this name. 0 removes the badge.
    void setNavitionFlag(std::string_view name, int flag);

    /// True while the guide, and not the city, chooses the page of the alchemy window. Becomes false when the
    /// player closes this window.
    static inline bool isFT = false;

private:
    void onUpdateUserInfo(const Reply& reply);
    void onNewNotification(const Reply& reply);
    void onAddUserInfo(const Reply& reply);
    void onOnlineActivityFlag(const Reply& reply);
    void onUpdateOrder(const Reply& reply);
};

}  // namespace game::scene
