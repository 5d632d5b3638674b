// The treasures of this floor, found or not, and what the next one brings.
#pragma once

#include "game/controls/BaseListItemRenderer.h"
#include "game/controls/Create.h"
#include "game/controls/windows/Popup.h"
#include "game/records/downCity/DownCityAwardValue.h"

namespace game::downCity {

/// A treasure with its number. A tap on an item shows its tip.
class TreasureRow : public BaseListItemRenderer {
public:
    explicit TreasureRow(double width) { setSize(width, 80); }

protected:
    void initialize() override;
    void show(std::string_view kind, int id, int number);

private:
    Ref<Image> icon;
    Ref<CustomLabel> count;
    int item = 0;
};

class DownCityAwardItemRender : public TreasureRow {
public:
    DownCityAwardItemRender() : TreasureRow(400) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    Ref<Image> mark;
};

class DownCityNextItemRender : public TreasureRow {
public:
    DownCityNextItemRender() : TreasureRow(180) {}

protected:
    void commitData() override;
};

class DownCityAllAwardWin : public Popup {
public:
    static void show(const Value& here, const Value& next);

    DownCityAllAwardWin(const Value& here, const Value& next);

protected:
    void initialize() override;

private:
    const Ref<ListCollection> here, next;
};

}  // namespace game::downCity
