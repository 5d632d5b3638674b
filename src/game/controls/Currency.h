// The currencies and points of the game: one picture each, and several names.
#pragma once

#include <string>
#include <string_view>

namespace game {

/// The picture in the atlas "items", by the code that rewards use ("S", "MAG1") or by the name of the amount
/// ("silver", "mag1"). Empty for a name that is none.
std::string currencyPicture(std::string_view name);

}  // namespace game
