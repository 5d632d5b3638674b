// A pop-up about a card: its large picture, its army or career, its skills, the skills that it learns later,
// and a button that shows where the player can get the card.
//
//     CardTip::show(DataManager::getCardByID(id));
#pragma once

#include "engine/time/Tween.h"
#include "game/controls/cards/BiggerCard.h"
#include "game/controls/cards/SourceButton.h"
#include "game/controls/windows/Popup.h"
#include "kit/PopUpContent.h"
#include "kit/ScrollContainer.h"

namespace game {

/// Places the tip in the middle of the screen, or in the middle of the left or the right half.
class CardTipPopupContentManager : public PopUpContentManager {
public:
    static constexpr const char* LEFT_POSITION = "left";
    static constexpr const char* RIGHT_POSITION = "right";
    static constexpr const char* CENTER_POSITION = "center";

    const std::string& position() const { return position_; }
    void setPosition(std::string_view position) { position_ = position; }

protected:
    void layout(Control& content, DisplayObject* source) override;

private:
    std::string position_ = CENTER_POSITION;
};

/// The pop-up. Most callers need only show() and close(), which share one tip.
class CardTip : public Popup {
public:
    static void show(const Value& card, std::string_view position = "center");
    static void close();
    /// Returns the object that opens and places the shared tip. It raises "close" when the tip closes for any
    /// reason. Null if there is no shared tip yet.
    static CardTipPopupContentManager* popUpContentManager();

    CardTip();

    /// Opens the tip. If it is already open, its position doesn't change.
    virtual void open(std::string_view position = "center");
    virtual void doClose();
    virtual void setData(const Value& card);
    const Value& data() const { return data_; }
    CardTipPopupContentManager& manager() const { return *contentManager; }

protected:
    void initialize() override;
    void draw() override;
    void onTapClose() override { doClose(); }

    virtual void commitData();
    virtual void commitCardData(const Ref<CardData>& card);
    /// Measures the text of the skills again and scrolls to its start. Shows the arrow if the text is longer
    /// than its box.
    virtual void scrollerValidate();

    Ref<BiggerCard> biggerCard;
    Ref<Panel> skillPanel;
    Ref<ScrollContainer> scrollContainerSkill;
    Ref<CustomLabel> lblCareer;
    Ref<CustomLabel> lblSkill;
    Ref<CustomLabel> lblSkillDesc;
    Ref<Image> imgNameBg;
    Ref<Image> imgNextArrow;
    Ref<SourceButton> btnSource;
    /// The animation of the arrow.
    Ref<Tween> arrowBlinking;

private:
    void showArrow();

    Value data_;
    Ref<CardTipPopupContentManager> contentManager;
};

}  // namespace game
