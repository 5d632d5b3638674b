// A page with a list of players, captions above its columns, and room for buttons below. The size is 930 by
// 560.
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/List.h"

namespace game {

class PlayerListPage : public Control {
public:
    /// Shows these players. Does nothing before addList() was called. The collection contains
    /// FriendShipFriendVO records.
    virtual void listData(Ref<ListCollection> collection);
    List* friendList() const { return _lstFriend.get(); }

protected:
    /// Adds the list and the captions. `lastCaption` is the caption of the fourth column. While the list has no
    /// entries, the player reads `emptyText`.
    void addList(CellFactory factory, std::string_view lastCaption, std::string_view emptyText);
    /// Adds a button below the list. The index counts from the right, beginning with 0.
    Ref<CustomButton> addButton(int index, std::string_view style, std::string_view label);

    Ref<List> _lstFriend;
};

}  // namespace game
