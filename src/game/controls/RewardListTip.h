// Tells the player what an action brought, in one row, until the next tap.
//
//     RewardListTip::show(reply.value["cards"].records<CardItemData>(), {.silver = 500, .exp = 20});
#pragma once

#include "game/controls/BaseAlert.h"
#include "game/controls/CustomLabel.h"
#include "kit/List.h"

namespace game {

/// So much of each; nothing is shown for 0.
struct RewardAmounts {
    int silver = 0;
    int exp = 0;
    int redDiamond = 0;
    int blueDiamond = 0;
    int rongyu = 0;
    int jingji = 0;
    int jingli = 0;
    int huizhang = 0;
    int jixing = 0;
    int mag1 = 0;
    int mag2 = 0;
    int mag3 = 0;
    int sexp = 0;
    int cardExp = 0;
};

class RewardListTip : public BaseAlert {
public:
    /// `rewards` are cards, items with their item_num, or records with type, id and num. Shown while it is up
    /// already, it only shows something else.
    static void show(const Value& rewards, const RewardAmounts& amounts = {}, std::string_view tips = {});
    static void close();
    /// Nothing is shown while this is false.
    static inline bool enbabled = true;

    /// The heading; without one the game says that this is yours now.
    void setTips(std::string_view tips);
    CustomLabel* lbl() const { return heading.get(); }
    virtual void setData(const Value& rewards);
    virtual void open();
    virtual void doClose();

protected:
    void initialize() override;
    virtual CellFactory itemRendererFactory();
    void draw() override;
    virtual void onStageTouch();

    Ref<List> list;

private:
    Ref<CustomLabel> heading;
    Ref<ListCollection> shown = make<ListCollection>();
    std::string tips;
};

}  // namespace game
