// Sells stamina for gold, wherever the player runs short of it.
#pragma once

#include "game/controls/windows/QuestionPopup.h"

namespace game::map {

class BuyOrderWin : public QuestionPopup {
public:
    static BuyOrderWin& instance();

    /// 0 offers stamina, 1 says first that it is short.
    void open(int type = 0);
    void close() { removeFromParent(); }
    /// The purchases made today.
    void setData(int proc);
    /// Tells the server's reason, and offers the top-up.
    void refuse(std::string_view reason);

protected:
    void onTapConfirm() override;

private:
    void write();

    bool isShort = false;
    int purchases = 0;
};

}  // namespace game::map
