// Panels that describe an item or a piece of equipment.
#pragma once

#include "engine/display/Image.h"
#include "game/controls/CustomLabel.h"
#include "game/controls/cards/SourceButton.h"
#include "game/controls/windows/Popup.h"
#include "game/records/common/ItemData.h"

namespace game {

/// The part that is the same in both panels: icon, name, quality, type, required level and price.
class BaseItemDetailPanel : public Popup {
public:
    /// The text colours for the qualities 0 to 6, for use in markup.
    static constexpr const char* QUALITY_COLOR[] = {"#F2D7AC", "#FFFFFF", "#8AFF00", "#00C6FF",
                                                    "#FF00D2", "#FFA800", "#FF0000"};

    BaseItemDetailPanel();

    const Value& data() const { return data_; }
    virtual void setData(const Value& item) { update(this, data_, item, Flag::Data); }

protected:
    void initialize() override;
    /// Creates nothing: this panel has no layers behind its content.
    void createImgBottom() override {}
    void draw() override;
    virtual void commitData();
    Ref<ItemData> item() const { return data_.as<ItemData>(); }

    /// Adds a label in the text colour of this panel.
    Ref<CustomLabel> addLine(double x, double y);
    /// Returns the language text for `key`, followed by a colon and `valueText`.
    static std::string withTitle(std::string_view key, std::string_view valueText);
    /// Returns a field of the item, or none if this item does not have the field.
    Value optionalField(std::string_view field) const;

    Ref<Panel> bgPanel;
    Ref<Image> imgIcon;
    Ref<Image> upperSeparator;
    Ref<Image> lowerSeparator;
    Ref<CustomLabel> lblName;
    Ref<CustomLabel> lblType;
    Ref<CustomLabel> lblQuality;
    Ref<CustomLabel> lblCountOrLevel;
    Ref<CustomLabel> lblSellPrice;
    Ref<CustomLabel> lblUseLevel;
    Ref<SourceButton> btnSource;

private:
    Value data_;
};

/// The panel for items. It also shows the number of items and the description.
class ItemDetailPanel : public BaseItemDetailPanel {
protected:
    void initialize() override;
    void commitData() override;

    Ref<CustomLabel> lblDescTitle;
    Ref<CustomLabel> lblDesc;
};

/// The panel for equipment. It also shows the level from strengthening, the attributes that the equipment
/// improves, and the durability of wings.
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
