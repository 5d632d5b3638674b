// The window with the reward cards after a victory: a countdown, the row of the player's partner if he has
// one, and below it the player's own row.
//
// It raises:
// - "openFreeCard" with {x_id, x_pos, x_key, room_id} for a free card
// - "openGoldCard" with {x_pos, x_key, room_id} for a card that costs gold
// - "Close" when the player closes the window, which is possible only after all cards have been turned over
#pragma once

#include "game/controls/AddImageLabel.h"
#include "game/controls/windows/TabWindow.h"
#include "game/modules/copy/draw/DrawCardsListCanvas.h"
#include "game/records/room/RoomSmallJingVO.h"

namespace game::copy {

class DrawCardsWin : public TabWindow {
public:
    /// Sets the room of the battle, or null if there was none. The window shows its background and its
    /// players.
    void setRoom(RoomSmallJingVO* room);
    /// Shows these reward cards, unless the window already shows them. The window must be on the stage.
    /// `roomId` is 0 if there is no room.
    void setData(Ref<CardRollVO> roll, int roomId);
    /// Turns over the card that a player has won. Does nothing if the window shows no cards.
    void drawCard(const RoomAction& action);
    /// Lets the player tap the card in this slot again, because it was not turned over.
    void allowRetry(int slot) { belowDrawCardsListCanvas->allowRetry(slot); }

    const Ref<DrawCardsListCanvas> belowDrawCardsListCanvas =
        make<DrawCardsListCanvas>(DrawCardsListCanvas::RowOwner::User);
    const Ref<DrawCardsListCanvas> aboveDrawCardsListCanvas =
        make<DrawCardsListCanvas>(DrawCardsListCanvas::RowOwner::Partner);

protected:
    void initialize() override;
    void onTriggeredClose() override;

private:
    /// A player's row of cards, with his portrait and his name.
    struct PlayerRow {
        Ref<Container> panel;
        Ref<Image> portrait, careerIcon;
        Ref<CustomLabel> name;
        void show(const std::string& playerName, int career, int sex) const;
    };

    PlayerRow addPlayerRow(const Ref<DrawCardsListCanvas>& row);
    void fillRows();
    void showPartner(const std::string& id, const std::vector<Ref<UnitRollVO>>& rewards);
    /// Places one or two rows, adapts the height of the window to them, and shows the background.
    void layOutRows();
    void clearRewards();

    void showReadySeconds();
    void onReadySecond();
    void startFlipCountdown();
    void onFlipSecond();
    void onDrawEnd();

    void onFlip(Event& event);
    void onOwnCardWon(Event& event);
    int priceAt(int index) const;
    void setBelowGoldDrawCard();
    void setAboveGoldDrawCard();
    void offerFriendship();

    PlayerRow userRow, partnerRow;
    Ref<Container> scenery, footer;
    Ref<Image> glow;
    Ref<CustomLabel> lblCountdown, lblFreeFlips, lblExtraSilver;
    Ref<AddImageLabel> lblTip;

    Ref<RoomSmallJingVO> room;
    Ref<CardRollVO> roll;
    int roomId = 0;
    int readySeconds = 0;
    int priceIndex = 0;
    int partnerFlipCount = 0;
    /// True while the game asks whether to add the partner as a friend, and after the player has said no.
    /// Then the game does not ask again.
    bool skipFriendshipQuestion = false;
};

}  // namespace game::copy
