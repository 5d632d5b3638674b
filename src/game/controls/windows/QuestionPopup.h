// A question with two buttons, to cancel and to confirm. It can have a title, several lines and a price. Its
// height is adapted to the text.
//
//     QuestionPopup::confirm({.lines = {text("lantern_light")}, .price = 50}, this, &LanternView::light);
//
//     question = QuestionPopup::confirm({.lines = {...}, .staysOpen = true}, this, &LanternView::buy);
//     question->removeFromParent();      // when the reply has come
#pragma once

#include <optional>

#include "game/controls/windows/CustomPopUpManager.h"
#include "game/controls/windows/Popup.h"

namespace game {

struct QuestionText {
    std::string title = {};
    /// The lines of the question. They may contain markup and small pictures, see IconText.h. Each line is
    /// centred, and wraps if it is too long.
    std::vector<std::string> lines = {};
    std::optional<int> price = {};
    std::string currency = "G";
    /// The labels of the two buttons. If they are empty, the default labels are used.
    std::string confirmLabel = {};
    std::string cancelLabel = {};
    /// True if the pop-up stays open after the player has confirmed. The caller then closes it.
    bool staysOpen = false;
    double width = 440;
};

/// Raises "Confirm" or "Close". The names of its buttons are "confirm" and "cancel".
class QuestionPopup : public Popup {
public:
    static constexpr const char* CONFIRM = "Confirm";

    explicit QuestionPopup(QuestionText question = {});

    /// Shows a question, and calls `onConfirmed` only if the player confirms it. Returns the pop-up.
    template <class Owner, class Function>
    static Ref<QuestionPopup> confirm(QuestionText question, Owner* owner, Function onConfirmed) {
        auto popup = make<QuestionPopup>(std::move(question));
        popup->on(CONFIRM, owner, std::move(onConfirmed));
        CustomPopUpManager::show(popup.get());
        return popup;
    }

    /// Changes the question. This also works while the pop-up is shown, for example when the price changes.
    void setQuestion(QuestionText question);

protected:
    void initialize() override;
    void draw() override;
    virtual void onTapConfirm();

private:
    /// Creates the lines, and returns their total height.
    double writeLines(double width);
    void updateLayout();

    QuestionText question;
    Ref<Panel> linesPanel;
    Ref<Container> linesContainer;
    Ref<CustomButton> btnConfirm;
    Ref<CustomButton> btnCancel;
};

}  // namespace game
