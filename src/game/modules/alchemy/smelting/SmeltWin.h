// The cards that the mysterious shop offers, and the buttons that replace them with new cards.
#pragma once

#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/BaseCardItemRenderer.h"
#include "game/records/smelting/ItemMeltingVO.h"
#include "game/records/smelting/MeltingVO.h"
#include "kit/List.h"

namespace game::alchemy {

/// One material of a card, with the number that the player owns and the number that is needed.
class CardStuffItemRenderer : public BaseListItemRenderer {
public:
    static constexpr double WIDTH = 150;

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> icon;
    Ref<CustomLabel> amountLabel;
};

/// One slot of the shop with the card that it offers. Raises "ClickToTellTheRule" with the offer when the
/// player wants to play for this card.
class SmeltWinItemRender : public Control {
public:
    static constexpr double WIDTH = 176;

    explicit SmeltWinItemRender(int index) : index(index) {}
    /// `ownedMaterials` contains entries with `item_id` and `cur_num`, the number that the player owns.
    void setData(Ref<MeltingVO> offer, const Value& ownedMaterials);
    const Ref<MeltingVO>& offer() const { return offer_; }

protected:
    void initialize() override;

private:
    const int index;
    Ref<MeltingVO> offer_;
    Ref<Container> offerArea, lockedArea;
    Ref<TapCardItemRenderer> card;
    Ref<CustomLabel> priceLabel;
    Ref<Image> currencyPicture;
    Ref<CustomLabel> materialsTitle;
    Ref<List> listStuff;
};

/// Raises "refreshSmeltWin" and "forceRefreshSmeltWin" when the player wants other cards, "openSmeltingWin"
/// when the time until the next free refresh has ended, and "clickToOpenGuessChoose" with {position, num}
/// when he wants to play for a card.
class SmeltWin : public View {
public:
    /// Shows the offers and the number of free refreshes from a reply of the server.
    void setData(const Value& shop);
    /// Replaces the offer for which the player has just played with a new offer.
    void changeSmeltCard(const Ref<MeltingVO>& offer, const Value& ownedMaterials);
    /// Returns a copy of the offer for which the player is playing. It stays the same when the shop changes.
    const Ref<MeltingVO>& offerPlayedFor() const { return offerPlayedFor_; }

protected:
    void initialize() override;

private:
    void showSlots();
    void showCount(int refreshesLeft);
    void showTime();
    void requestShop();
    void requestShopLater();
    bool judgePurple() const;
    /// Raises `event`. Asks for confirmation first if the shop offers a valuable card, which would be lost.
    void requestRefresh(CustomButton& pressed, std::string event);
    void onChoose(const MeltingVO& offer);

    std::vector<Ref<MeltingVO>> cardList;
    Value itemMeltingArr = Value::array();
    Ref<MeltingVO> offerPlayedFor_;
    std::vector<Ref<SmeltWinItemRender>> slots;
    Ref<CustomButton> btnRefresh, btnForce;
    Ref<CustomLabel> refreshCountLabel, timeLabel, forcePriceLabel;
    Ref<Countdown> countdown;
    Ref<DelayedCall> pendingRequest;
    /// True from the end of the countdown until the server has sent the shop again.
    bool isOverdue = false;
};

}  // namespace game::alchemy
