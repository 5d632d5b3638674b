// The divination: what was drawn lies before the wheel of heaven, above the five stars.
#pragma once

#include "game/controls/SceneryClock.h"
#include "game/controls/StyleLabel.h"
#include "game/controls/windows/TradePopup.h"
#include "game/records/astrology/AstrologyItemData.h"
#include "kit/List.h"

namespace game::astrology {

class AstrologyItemRenderer;
class AstrologyModel;
class ChipCounter;

/// Bubbles "divineDealRequest", "getDivineAwardRequest" and "upTopRequest".
class AstrologyWin : public Control {
public:
    explicit AstrologyWin(AstrologyModel* model);
    ~AstrologyWin() override;

    /// Shows whatever parts of the state a reply holds.
    void setData(const Value& reply);
    /// The same with the thing that was drawn; the chain goes on, or ends.
    void showDraw(const Value& reply);
    /// Gives the window back to the player.
    void removeFc();

    Ref<CustomButton> btnAstrology, btnClean;
    Ref<List> lstAstrology;
    std::vector<Ref<AstrologyItemRenderer>> arrAstrologyItemRenderer;

protected:
    void initialize() override;
    void onDispose() override;

private:
    void addSky();
    void addPurse();
    void addStarTrack();
    void addRaiseToTop();
    void showSilver();
    void showStars(const Value& reply);
    void forgetSilver();
    void showDrawn(const Value& thing);
    void sendSpark();
    void startDraws(int count);
    void drawNext();
    void onCollect();
    void askToRaise();

    const Weak<AstrologyModel> model;
    const Ref<ListCollection> drawn = make<ListCollection>();
    /// Lies over everything while a draw runs.
    const Ref<Control> inputBlock = make<Control>();
    Value starRecords;
    int currentStar = 0;
    double wheelAngle = 0;

    Ref<SceneryClock> scenery;
    Ref<Image> wheel;
    Ref<StyleLabel> silver;
    std::vector<Ref<ChipCounter>> chips;
    Ref<CustomButton> btnTop;
    const Ref<TradePopup> question = make<TradePopup>();
};

}  // namespace game::astrology
