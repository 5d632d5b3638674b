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

/// One material that the player would need to smelt the card himself, with the number that he owns and the
/// number that he needs.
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

/// One slot of the shop with the card that it offers. A slot without an offer shows which level the player
/// needs for it. Raises "ClickToTellTheRule" with the offer when the player wants to play for this card.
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

/// Raises these events:
/// - "refreshSmeltWin" and "forceRefreshSmeltWin" when the player wants other cards
/// - "openSmeltingWin" when the time until the next free refresh has ended
/// - "clickToOpenGuessChoose" with {position, num} when the player wants to play for a card: the index of the
///   card's slot, and how many trick scrolls he owns. With a trick scroll, he always wins.
class SmeltWin : public View {
public:
    /// Shows the offers and the number of free refreshes from a reply of the server.
    void setData(const Value& shop);
    /// Replaces the offer for which the player has just played with a new offer, and updates the numbers of
    /// his materials.
    void changeSmeltCard(const Ref<MeltingVO>& offer, const Value& newMaterials);
    /// Returns a copy of the offer that the player has chosen last, or null. The copy stays the same when the
    /// shop changes.
    const Ref<MeltingVO>& offerPlayedFor() const { return offerPlayedFor_; }

protected:
    void initialize() override;

private:
    void showSlots();
    void showCount(int refreshesLeft);
    void showTime();
    void requestShop();
    void requestShopLater();
    /// Returns whether the shop offers a valuable card, of purple or a better quality.
    bool judgePurple() const;
    /// Raises `event`. If the shop offers a valuable card, which would be lost, the player must first confirm
    /// this.
    void requestRefresh(CustomButton& pressedButton, std::string event);
    void onChoose(const MeltingVO& offer);

    /// The offers, by the index of their slot.
    std::vector<Ref<MeltingVO>> cardList;
    /// The player's materials: entries with `item_id` and `cur_num`. The first entry is not a material, but
    /// the trick scroll.
    Value ownedMaterials = Value::array();
    Ref<MeltingVO> offerPlayedFor_;
    std::vector<Ref<SmeltWinItemRender>> slots;
    Ref<CustomButton> btnRefresh, btnForcedRefresh;
    Ref<CustomLabel> refreshCountLabel, timeLabel, forcePriceLabel;
    Ref<Countdown> countdown;
    Ref<DelayedCall> pendingRequest;
    /// True from the end of the countdown until the server has sent the shop again.
    bool isOverdue = false;
};

}  // namespace game::alchemy
