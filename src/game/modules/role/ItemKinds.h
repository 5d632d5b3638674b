// Groups of items that the bag treats in a special way.
#pragma once

#include "game/records/role/RoleItemData.h"

namespace game::role {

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
