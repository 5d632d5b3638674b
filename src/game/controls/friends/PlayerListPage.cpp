/*
 * Lays out the frame that the lists of players share: a panel, four captions and the list itself.
 * Derived pages call addList() and addButton() while they set themselves up. Players reach the
 * list through listData(), which does not keep a collection that comes too early.
 */
#include "game/controls/friends/PlayerListPage.h"

#include "game/controls/Create.h"
#include "game/controls/Ink.h"

namespace game {

void PlayerListPage::addList(CellFactory factory, std::string_view lastCaption, std::string_view emptyText) {
    setSize(930, 560);
    add(panel(Panel::PANEL_EIGHTTEEN), 12, 48, 906, 424);
    const FontOptions caption{.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre};
    add(label(caption, text("friendShip_xingming")), 200, 16, 100);
    add(label(caption, text("friendShip_zhiye")), 334, 16, 100);
    add(label(caption, text("friendShip_dengji")), 416, 16, 100);
    add(label(caption, lastCaption), 546, 16, 100);
    _lstFriend = add(make<List>(std::move(factory), Column{.gap = 5}), 17, 52, 896, 416);
    _lstFriend->setName("players");
    _lstFriend->setSelectable(false);
    _lstFriend->setEmptyText(emptyText);
}

// The buttons are 170 wide with gaps of 15, so index 0 starts at 730 and index 1 at 545.
Ref<CustomButton> PlayerListPage::addButton(int index, std::string_view style, std::string_view label) {
    return add(button(style, label), 730 - 185 * index, 481, 170, 56);
}

void PlayerListPage::listData(Ref<ListCollection> collection) {
    if (_lstFriend)
        _lstFriend->setDataProvider(std::move(collection));
}

}  // namespace game
