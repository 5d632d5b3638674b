// A pop-up that sells stamina for gold.
#pragma once

#include "game/controls/windows/QuestionPopup.h"

namespace game::map {

class BuyOrderWin : public QuestionPopup {
public:
    static BuyOrderWin& instance();

    /// Opens the pop-up. With the type 1, its title says that the player has too little stamina.
    void open(int type = 0);
    void close() { removeFromParent(); }
    /// Takes the number of purchases that the player has made today.
    void setData(int proc);
    /// Shows why the server has refused the purchase, and lets the player buy gold.
    void showRefusal(std::string_view reason);

protected:
    void onTapConfirm() override;

private:
    void updateQuestion();

    bool isStaminaMissing = false;
    int purchases = 0;
};

}  // namespace game::map
