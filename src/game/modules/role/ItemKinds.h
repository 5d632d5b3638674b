// Groups of items that the bag treats in a special way.
#pragma once

#include "game/records/role/RoleItemData.h"

namespace game::role {

/// Some of the values of `item_type`. Items can be used if their value is USABLE or higher. CAREER_BOOK opens
/// the window with the careers, and SHOP_SIGN opens the card packs of the shop. For USED_IN_QUANTITY, the
/// player chooses how many he uses at once. Items of the type KEPT_WHEN_USED stay in the bag after their use.
enum ItemType {
    PLAIN = 1,
    USABLE = 4,
    CAREER_BOOK = 5,
    USED_IN_QUANTITY = 6,
    KEPT_WHEN_USED = 7,
    SHOP_SIGN = 8
};

bool isCardPiece(const ItemData& item);
/// Returns true if the item gives stamina, but the player's stamina is already full. In this case he also
/// reads a message.
bool refuseAtFullStamina(const ItemData& item);

/// A box and its key can only be used together. If the player has only one of them, the game offers to get
/// the other.
struct BoxKeyPair {
    /// The item that the player has, and the one that he needs too: the key for a box, or the box for a key.
    int item, counterpart;
    /// The language keys for the question and for its confirm button.
    const char *questionKey, *confirmKey;
    /// Whether the player can buy the missing item at once. If not, the game offers to open the guild's shop.
    bool isForSale;
};
/// Returns null if the item is neither such a box nor such a key.
const BoxKeyPair* findPair(int item);

}  // namespace game::role
