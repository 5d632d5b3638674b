// How the player pays when he changes his career.
#pragma once

namespace game {

enum class CareerPayment { Gold = 1, Silver = 2, Book = 3, Nothing = 99 };

}  // namespace game
