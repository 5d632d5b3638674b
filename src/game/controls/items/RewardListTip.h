// Tells the player what an action brought, in one row, until the next tap.
//
//     RewardListTip::show(reply.value["cards"].records<CardItemData>(), {.silver = 500, .exp = 20});
#pragma once

#include "game/base/Hooks.h"
#include "game/controls/Currency.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/Single.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/net/SocketConnection.h"
#include "kit/List.h"

namespace game {

class RewardListTip : public BaseAlert {
public:
    /// `rewards` are cards, items with their item_num, or records with type, id and num. Shown while it is up
    /// already, it only shows something else.
    static void show(const Value& rewards, const RewardAmounts& amounts = {}, std::string_view tips = {});
    static void close();
    /// Calls a method at once, or when the player has read what is shown. If a lost line took it away, he first
    /// answers the question that came in its place, and is back in the game.
    template <class Owner>
    static void whenRead(Owner* owner, void (Owner::*method)());
    /// Nothing is shown while this is false.
    static inline bool enbabled = true;

    /// What show() does. A strip of another look has a show() of its own:
    ///     single<TradeRewardListTip>().present(rewards, amounts);
    void present(const Value& rewards, const RewardAmounts& amounts = {}, std::string_view tips = {});

    /// The heading; without one the game says that this is yours now.
    virtual void setTips(std::string_view tips);
    virtual CustomLabel* lbl() const { return heading.get(); }
    virtual void setData(const Value& rewards);
    virtual void open();
    virtual void doClose();

protected:
    void initialize() override;
    virtual CellFactory itemRendererFactory();
    void draw() override;
    virtual void onStageTouch();
    void openLate();

    Ref<List> list;

private:
    Ref<CustomLabel> heading;
    Ref<ListCollection> shown = make<ListCollection>();
    std::string tips;
};

template <class Owner>
void RewardListTip::whenRead(Owner* owner, void (Owner::*method)()) {
    RewardListTip& strip = single<RewardListTip>();
    if (!strip.isOnStage())
        return (owner->*method)();
    const auto goOn = [owner, method] {
        if (SocketConnection::instance().isConnected())
            (owner->*method)();
        else
            gameEvents().once("BackInGame", owner, method);
    };
    strip.once("removedFromStage", owner, [owner, goOn] { engine::after(0, owner, goOn); });
}

}  // namespace game
