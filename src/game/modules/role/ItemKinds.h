// The items that the bag treats in a way of their own.
#pragma once

#include "game/records/role/RoleItemData.h"

namespace game::role {

/// Values of item_type. From USABLE on everything can be used.
enum ItemType {
    PLAIN = 1,
    USABLE = 4,
    CAREER_BOOK = 5,
    USED_IN_NUMBERS = 6,
    KEPT_WHEN_USED = 7,
    SHOP_SIGN = 8
};

bool isCardPiece(const ItemData& item);
/// True, and the player is told, when it gives stamina and he has all he can hold.
bool refuseAtFullStamina(const ItemData& item);

/// A box that needs its key, or a key that needs its box, and what the player is offered without it.
struct Pair {
    int item, partner;
    const char *hint, *okLabel;
    /// Else only the guild has the partner.
    bool isForSale;
};
/// Null for all other items.
const Pair* pairOf(int item);

}  // namespace game::role
