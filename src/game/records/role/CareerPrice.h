// What another calling is paid with.
#pragma once

namespace game {

enum class CareerPrice { Gold = 1, Silver = 2, Book = 3, Nothing = 99 };

}  // namespace game
