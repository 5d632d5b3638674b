// How large numbers are written. Every place has its own rule; players know them by it.
//
// The player's silver (UserData::getSilver) and blinking amounts (StyleLabel::getSilver) have two more.
#pragma once

#include <string>

namespace game {

/// Below a reward: 10000, 2万, 1.23万, 1.50万.
std::string awardAmount(int amount);
/// What something costs: 10000, 1.5万, 1.2345万.
std::string priceAmount(int amount);

}  // namespace game
