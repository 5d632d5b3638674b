// Groups of items that the bag treats in a special way.
#pragma once

#include "game/records/role/RoleItemData.h"

namespace game::role {

/// Some of the values of `item_type`.
enum ItemType {
    PLAIN = 1,
    /// Items with this value or a higher one can be used.
    USABLE = 4,
    /// Opens the window with the careers.
    CAREER_BOOK = 5,
    /// The player chooses how many of these items he uses at once.
    USED_IN_QUANTITY = 6,
    /// Stays in the bag after its use.
    KEPT_WHEN_USED = 7,
    /// Opens the card packs of the shop.
    SHOP_SIGN = 8
};

bool isCardPiece(const ItemData& item);
/// Returns true if the item gives stamina, but the player's stamina is already full. In this case he also
/// reads a message.
bool refuseAtFullStamina(const ItemData& item);

/// A box and its key can only be used together. If the player has only one of them, the game offers to get
/// the other.
struct BoxKeyPair {
    /// The id of the box or key that the player has.
    int item;
    /// The id of the item that he needs too: the key for a box, or the box for a key.
    int counterpart;
    /// The language key for the question whether he wants to get the missing item.
    const char* questionKey;
    /// The language key for the label of the confirm button.
    const char* confirmKey;
    /// Whether the player can buy the missing item at once. If not, the game offers to open the guild's shop.
    bool isForSale;
};
/// Returns null if the item is neither such a box nor such a key.
const BoxKeyPair* findPair(int item);

}  // namespace game::role
