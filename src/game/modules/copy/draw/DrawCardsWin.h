// The draw after a victory: the player's row of cards below, his partner's above, and the clock between them.
//
// It raises "openFreeCard" with {x_id, x_pos, x_key, room_id}, "openGoldCard" with the same but for x_id, and
// "Close" when the player has closed it, which he can only at its end.
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/copy/draw/DrawCardsListCanvas.h"
#include "game/records/room/RoomSmallJingVO.h"

namespace game::copy {

class DrawCardsWin : public TabWindow {
public:
    /// Whose land lies behind the rows, and who sits there; null where there is none.
    void setRoom(RoomSmallJingVO* room);
    /// On the stage. Starts the show, unless it is this roll's already. The room is 0 where there is none.
    void setData(Ref<CardRollVO> roll, int roomId);
    /// A flip of either player; nothing without a show.
    void drawCard(const RoomAction& action);
    /// The server has refused the flip of this slot.
    void reopen(int slot) { belowDrawCardsListCanvas->reopen(slot); }

    const Ref<DrawCardsListCanvas> belowDrawCardsListCanvas =
        make<DrawCardsListCanvas>(DrawCardsListCanvas::Whose::Own);
    const Ref<DrawCardsListCanvas> aboveDrawCardsListCanvas =
        make<DrawCardsListCanvas>(DrawCardsListCanvas::Whose::Partners);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    /// A player's row with his head and name.
    struct Side {
        Ref<Container> panel;
        Ref<Image> head, arms;
        Ref<CustomLabel> name;
        void show(const std::string& who, int career, int sex) const;
    };

    Side addSide(const Ref<DrawCardsListCanvas>& row);
    void dealRows();
    void showPartner(const std::string& id, const std::vector<Ref<UnitRollVO>>& units);
    /// As high as its rows ask for.
    void fitRows();
    void stop();

    void showReadyCount();
    void onReadySecond();
    void onCardsLaid();
    void onFlipSecond();
    void onEnd();

    void onFlip(Event& event);
    void onOwnCardWon(Event& event);
    int priceAt(int index) const;
    void setBelowGoldDrawCard();
    void setAboveGoldDrawCard();
    void offerFriendship();

    Side own, partner;
    Ref<Container> land, footer;
    Ref<Image> glow;
    Ref<CustomLabel> lblCountdown, lblFree, lblExtra;
    Ref<AddImageLabel> lblTip;

    Ref<RoomSmallJingVO> room;
    Ref<CardRollVO> roll;
    int roomId = 0;
    int readyCount = 0;
    int priceIndex = 0;
    int partnersFlips = 0;
    /// Who has once said no is not asked again.
    bool isFriendshipPending = false;
};

}  // namespace game::copy
