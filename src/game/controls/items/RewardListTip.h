// The reward strip: a pop-up that shows in one row what the player has received. The next tap closes it.
//
//     RewardListTip::show(reply.value["cards"].records<CardItemData>(), {.silver = 500, .exp = 20});
#pragma once

#include "game/controls/Currency.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SharedInstance.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/net/SocketConnection.h"
#include "game/utils/Hooks.h"
#include "kit/List.h"

namespace game {

class RewardListTip : public BaseAlert {
public:
    /// Shows the strip. `rewards` is a list of cards, of items with their `item_num`, or of records with
    /// `type` ("card" or "item"), `id` and `num`. If the strip is already open, only its content changes.
    static void show(const Value& rewards, const RewardAmounts& amounts = {}, std::string_view tips = {});
    static void close();
    /// Calls `method` at once if the strip is closed, otherwise after the player has closed it. If a lost
    /// connection has closed the strip, `method` is called when the player is signed in again.
    template <class Owner>
    static void whenRead(Owner* owner, void (Owner::*method)());
    /// While this is false, show() does nothing.
    static inline bool enbabled = true;

    /// Shows this strip, like show(). Use it for strips of a derived class:
    ///     sharedInstance<TradeRewardListTip>().openWith(rewards, amounts);
    void openWith(const Value& rewards, const RewardAmounts& amounts = {}, std::string_view tips = {});

    /// Sets the heading. The default says "you have received".
    virtual void setTips(std::string_view tips);
    virtual CustomLabel* lbl() const { return lbl_.get(); }
    virtual void setData(const Value& rewards);
    virtual void open();
    virtual void doClose();

protected:
    void initialize() override;
    virtual CellFactory itemRendererFactory();
    void draw() override;
    virtual void onStageTouch();
    void openAfterLevelUp();

    Ref<List> list;

private:
    Ref<CustomLabel> lbl_;
    Ref<ListCollection> entries = make<ListCollection>();
    std::string tips;
};

template <class Owner>
void RewardListTip::whenRead(Owner* owner, void (Owner::*method)()) {
    RewardListTip& strip = sharedInstance<RewardListTip>();
    if (!strip.isOnStage())
        return (owner->*method)();
    const auto callMethod = [owner, method] {
        if (SocketConnection::instance().isConnected())
            (owner->*method)();
        else
            gameEvents().once("BackInGame", owner, method);
    };
    strip.once("removedFromStage", owner, [owner, callMethod] { engine::after(0, owner, callMethod); });
}

}  // namespace game
