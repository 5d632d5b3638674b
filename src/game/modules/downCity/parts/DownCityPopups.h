// What digging asks and tells: to buy a position, to buy more digs, and what was found.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/windows/QuestionPopup.h"

namespace game::downCity {

struct DownCityHintWin {
    template <class Owner, class Function>
    static void show(int price, Owner* owner, Function agreed) {
        QuestionPopup::ask(questionFor(price), owner, std::move(agreed));
    }

private:
    static QuestionText questionFor(int price);
};

struct DownCityBuyWin {
    /// `bought` is how many times the player has bought digs today. The server decides whether he may again.
    template <class Owner, class Function>
    static void show(int bought, Owner* owner, Function agreed) {
        QuestionPopup::ask(questionFor(bought), owner, std::move(agreed));
    }

private:
    static QuestionText questionFor(int bought);
};

class DownCityAwardWin : public Popup {
public:
    static void show(std::string_view name, Ref<Texture> picture);

    DownCityAwardWin(std::string_view name, Ref<Texture> picture);

protected:
    void initialize() override;

private:
    const std::string name;
    const Ref<Texture> found;
};

}  // namespace game::downCity
