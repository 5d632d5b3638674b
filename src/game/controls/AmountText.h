// Texts for large amounts, in units of 万 (ten thousand). Rewards and prices use different rules, and players
// are used to both.
//
// There are two more rules, for the amounts that the player owns: UserData::getSilver() and
// StyleLabel::getSilver().
#pragma once

#include <string>

namespace game {

/// The text below a reward. Examples: 10000, 2万, 1.23万, 1.50万.
std::string rewardAmountText(int amount);
/// The text of a price, with all its digits. Examples: 10000, 1.5万, 1.2345万.
std::string priceAmountText(int amount);

}  // namespace game
