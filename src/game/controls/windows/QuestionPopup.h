// A question with two buttons: some lines, perhaps a price, close and confirm. As high as its words need.
//
//     QuestionPopup::ask({.lines = {text("lantern_light")}, .price = 50}, this, &LanternView::light);
//
//     asking = QuestionPopup::ask({.lines = {...}, .staysOpen = true}, this, &LanternView::buy);
//     asking->removeFromParent();      // when the reply has come
#pragma once

#include <optional>

#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/Popup.h"

namespace game {

struct QuestionText {
    std::string title = {};
    /// Markup with inline icons; each is centred and wraps.
    std::vector<std::string> lines = {};
    std::optional<int> price = {};
    std::string currency = "G";
    /// The buttons' labels, where "OK" and "close" won't do.
    std::string confirm = {};
    std::string cancel = {};
    /// Confirming leaves it on the screen.
    bool staysOpen = false;
    double width = 440;
};

/// Raises "Confirm" or "Close". Its buttons are named "confirm" and "cancel".
class QuestionPopup : public Popup {
public:
    static constexpr const char* CONFIRM = "Confirm";

    explicit QuestionPopup(QuestionText question = {});

    /// Shows a new one, and calls only when the player agrees.
    template <class Owner, class Function>
    static Ref<QuestionPopup> ask(QuestionText question, Owner* owner, Function agreed) {
        auto popup = make<QuestionPopup>(std::move(question));
        popup->on(CONFIRM, owner, std::move(agreed));
        CustomPopUpManager::show(popup.get());
        return popup;
    }

    /// Also while it is shown, such as for a price that falls.
    void setQuestion(QuestionText question);

protected:
    void initialize() override;
    void draw() override;
    virtual void onTapConfirm();

private:
    /// Gives their height.
    double writeLines(double width);
    void arrange();

    QuestionText question;
    Ref<Panel> well;
    Ref<Container> words;
    Ref<CustomButton> agree;
    Ref<CustomButton> refuse;
};

}  // namespace game
