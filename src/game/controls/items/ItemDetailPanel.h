// What an item or a piece of equipment is, in words.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/SourceButton.h"
#include "game/controls/windows/Popup.h"
#include "game/records/common/ItemData.h"

namespace game {

/// What both panels tell: icon, name, quality, type, level, price.
class BaseItemDetailPanel : public Popup {
public:
    /// By an item's quality, for markup.
    static constexpr const char* QUALITY_COLOR[] = {"#F2D7AC", "#FFFFFF", "#8AFF00", "#00C6FF",
                                                    "#FF00D2", "#FFA800", "#FF0000"};

    BaseItemDetailPanel();

    const Value& data() const { return shown; }
    virtual void setData(const Value& item) { update(this, shown, item, Flag::Data); }

protected:
    void initialize() override;
    /// The tip's buttons lie on it, so it has no layers of its own.
    void createImgBottom() override {}
    void draw() override;
    virtual void commitData();
    Ref<ItemData> item() const { return shown.as<ItemData>(); }

    /// A line of the panel, in its own colour.
    Ref<CustomLabel> line(double x, double y);
    /// The words of a key, a colon, and what stands behind it.
    static std::string titled(std::string_view key, std::string_view words);
    /// A field that only some items have; none for the others.
    Value optional(std::string_view field) const;

    Ref<Panel> bgPanel;
    Ref<Image> imgIcon;
    Ref<Image> imgLight;
    Ref<Image> imgLight2;
    Ref<CustomLabel> lblName;
    Ref<CustomLabel> lblType;
    Ref<CustomLabel> lblQuality;
    Ref<CustomLabel> lblNum;
    Ref<CustomLabel> lblSellPrice;
    Ref<CustomLabel> lblUseLevel;
    Ref<SourceButton> btnWarn;

private:
    Value shown;
};

/// Also how many there are and what it is good for.
class ItemDetailPanel : public BaseItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> lblDescTitle;
    Ref<CustomLabel> lblDesc;
};

/// Also how strong it is and what it adds.
class EquipDetailPanel : public BaseItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> lblAttribute;
    Ref<CustomLabel> lblAttributeDesc;
    Ref<CustomLabel> lblDurable;

private:
    std::string typeText() const;
    std::string strengthText() const;
    std::string attributeText() const;
};

}  // namespace game
