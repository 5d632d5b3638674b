// A page of players under the captions of their columns, with room for buttons below. 930 by 560.
#pragma once

#include "game/controls/CustomButton.h"
#include "kit/List.h"

namespace game {

class PlayerListPage : public Control {
public:
    /// Shows a collection of FriendShipFriendVO.
    virtual void listData(Ref<ListCollection> collection);
    List* friendList() const { return _lstFriend.get(); }

protected:
    /// `lastCaption` stands over the fourth column.
    void addList(CellFactory rows, std::string_view lastCaption);
    /// Places are counted from the right, from 0.
    Ref<CustomButton> addButton(int place, std::string_view style, std::string_view label);

    Ref<List> _lstFriend;
};

}  // namespace game
