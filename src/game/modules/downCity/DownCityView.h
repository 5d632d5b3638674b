// A floor below the ground: the slabs, what it has yielded so far, and a compass that follows the server's hint.
#pragma once

#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/SceneryClock.h"
#include "game/controls/windows/Window.h"
#include "kit/List.h"

namespace game::downCity {

class DownCityModel;
class DownCityRankWin;

/// Raises "onClickBox" {nowID}, "onClickNext", "onClickHintOK", "buyTimes" and "openRank".
class DownCityView : public Window {
public:
    DownCityView();
    ~DownCityView() override;

    /// The state of the floor; its cells are the model's.
    void setData(const Value& floor);
    void createStones();
    void removeStone();
    /// What a dig has found.
    void showAwardWin(const Value& found);
    void showRankWin(const Value& ranking);
    /// The dig is answered.
    void stopPlayEffect2();
    /// The city is about to be reset.
    void outDownCity();

protected:
    void initialize() override;

private:
    void addFinds();
    void addHead();
    void addLeftSide();
    void addField();
    Ref<FrameClip> addHoe(double fps);
    void playScenery();

    void followHint(const std::string& words);
    void showMarker();
    void dig(Event& event);
    void buyPosition();

    DownCityModel& floor() const;

    Ref<SceneryClock> scenery;
    Ref<Image> box, boxMark, keyMark, needle;
    Ref<AddImageLabel> floorNumber, digs;
    Ref<CustomLabel> hint;
    Ref<CustomButton> next;
    Ref<FrameClip> nextGlow, marker, digging;
    Ref<List> field;
    Ref<Container> stones;
    Ref<DownCityRankWin> ranking;
    /// The cell that is being dug.
    int nowID = 0;
};

}  // namespace game::downCity
