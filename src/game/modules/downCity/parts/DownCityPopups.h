// The pop-ups of the underground city: for buying a hint, for buying more digs, and for what the player has
// found.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/QuestionPopup.h"

namespace game::downCity {

/// Asks the player whether he wants to buy a hint for this price in gold. Calls `onConfirmed` if he does.
struct DownCityHintWin {
    template <class Owner, class Function>
    static void show(int price, Owner* owner, Function onConfirmed) {
        QuestionPopup::confirm(questionFor(price), owner, std::move(onConfirmed));
    }

private:
    static QuestionText questionFor(int price);
};

struct DownCityBuyWin {
    /// Asks the player whether he wants to buy more digs. `purchaseCount` is how often he has already bought
    /// some today. The question appears even if he can't buy more today: then the server refuses the
    /// purchase.
    template <class Owner, class Function>
    static void show(int purchaseCount, Owner* owner, Function onConfirmed) {
        QuestionPopup::confirm(questionFor(purchaseCount), owner, std::move(onConfirmed));
    }

private:
    static QuestionText questionFor(int purchaseCount);
};

/// Shows the name and the picture of what the player has found.
class DownCityAwardWin : public Popup {
public:
    static void show(std::string_view name, Ref<Texture> picture);

    DownCityAwardWin(std::string_view name, Ref<Texture> picture);

protected:
    void initialize() override;

private:
    const std::string name;
    const Ref<Texture> foundPicture;
};

}  // namespace game::downCity
