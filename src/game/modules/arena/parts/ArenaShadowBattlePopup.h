// The popup with the shadows: simulated players who challenge the player while he looks for opponents. He has
// half a minute to choose one of them.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Countdown.h"
#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Popup.h"

namespace game::arena {

/// One shadow. The data is the server's object. Raises the bubbling event "shadowBattleStartRequest" with
/// {user_id, rid}.
class ArenaShadowPlayerItemRenderer : public BaseListItemRenderer {
public:
    /// The value of `time` for a shadow whom the player can no longer choose.
    static constexpr int GONE = 2;

protected:
    void initialize() override;
    void commitData() override;

private:
    void showTier(int tier);
    void showHero();
    void pulseBeam(double seconds);
    bool isGone() const { return data()["time"].toInt() == GONE; }

    Ref<CustomLabel> lblName, lblScore, lblTier;
    Ref<Image> beam;
    Ref<FrameClip> hero;
    Ref<CustomButton> btnFight;
    std::string heroKey;
    double beamSeconds = 0;
    Ref<SceneryClock> sceneryClock;
};

class ArenaShadowBattlePopup : public Popup {
public:
    ArenaShadowBattlePopup() : Popup(POPUP_TWO) { setIsHasCloseButton(false); }

    /// Shows these shadows, and starts the countdown again.
    void setData(const Value& shadowList);

protected:
    void initialize() override;

private:
    void onSecond();

    Ref<CustomLabel> lblSecondsLeft;
    const Ref<ListCollection> shadows = make<ListCollection>();
    /// Ends when the popup closes by itself, some seconds after the player's time to choose.
    const Ref<Countdown> countdown = adopt(make<Countdown>());
};

}  // namespace game::arena
