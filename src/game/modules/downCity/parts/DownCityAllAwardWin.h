// The pop-up with the rewards that are hidden on this floor, whether the player has found them or not, and
// the rewards for going down to the next floor.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"
#include "game/records/downCity/DownCityAwardValue.h"

namespace game::downCity {

/// A row that shows one reward and its number. A tap on an item opens its details.
class TreasureRow : public BaseListItemRenderer {
public:
    explicit TreasureRow(double width) { setSize(width, 80); }

protected:
    void initialize() override;
    void show(std::string_view kind, int id, int number);

private:
    Ref<Image> icon;
    Ref<CustomLabel> countLabel;
    int itemId = 0;
};

/// A reward of this floor, with a mark that says whether the player has found it.
class DownCityAwardItemRender : public TreasureRow {
public:
    DownCityAwardItemRender() : TreasureRow(400) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> foundMark;
};

/// A reward for going down to the next floor.
class DownCityNextItemRender : public TreasureRow {
public:
    DownCityNextItemRender() : TreasureRow(180) {}

protected:
    void commitData() override;
};

class DownCityAllAwardWin : public Popup {
public:
    static void show(const Value& currentRewards, const Value& nextRewards);

    DownCityAllAwardWin(const Value& currentRewards, const Value& nextRewards);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> currentRewards, nextRewards;
};

}  // namespace game::downCity
