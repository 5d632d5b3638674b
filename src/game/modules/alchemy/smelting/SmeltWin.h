// The mysterious shop's counter.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/smelting/ItemMeltingVO.h"
#include "game/records/smelting/MeltingVO.h"
#include "kit/List.h"

namespace game::alchemy {

/// One material of a card, and how many of it the player holds.
class CardStuffItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 150;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> icon;
    Ref<CustomLabel> amount;
};

/// One place of the counter. Raises "ClickToTellTheRule" when the player wants to play for its card.
class SmeltWinItemRender : public Control {
public:
    static constexpr double WIDTH = 176;

    explicit SmeltWinItemRender(int index) : index(index) {}
    /// `holdings`: entries with `item_id` and `cur_num`.
    void setData(Ref<MeltingVO> offer, const Value& holdings);
    const Ref<MeltingVO>& offer() const { return shown; }

protected:
    void initialize() override;

private:
    const int index;
    Ref<MeltingVO> shown;
    Ref<Container> filled, closed;
    Ref<TapCardItemRenderer> card;
    Ref<CustomLabel> price;
    Ref<Image> currency;
    Ref<CustomLabel> stuffHead;
    Ref<List> listStuff;
};

/// Raises "refreshSmeltWin", "forceRefreshSmeltWin", "openSmeltingWin" (the time has run out) and
/// "clickToOpenGuessChoose" with {position, num}.
class SmeltWin : public View {
public:
    /// What the shop offers now, as the server tells it.
    void setData(const Value& shop);
    /// The offer that took the place of the one played for.
    void changeSmeltCard(const Ref<MeltingVO>& offer, const Value& holdings);
    /// What the player plays for, as it was when he began.
    const Ref<MeltingVO>& guessed() const { return playedFor; }

protected:
    void initialize() override;

private:
    void showSlots();
    void showCount(int left);
    void showTime();
    void onExpired();
    void askLater();
    bool judgePurple() const;
    /// Asks before good cards are thrown away.
    void refresh(CustomButton& pressed, std::string event);
    void onChoose(const MeltingVO& offer);

    std::vector<Ref<MeltingVO>> cardList;
    Value itemMeltingArr = Value::array();
    Ref<MeltingVO> playedFor;
    std::vector<Ref<SmeltWinItemRender>> slots;
    Ref<CustomButton> btnRefresh, btnForce;
    Ref<CustomLabel> count, time, forcePrice;
    Ref<Countdown> countdown;
    Ref<DelayedCall> asking;
    /// The time has run out, and no shop has come since.
    bool isOverdue = false;
};

}  // namespace game::alchemy
