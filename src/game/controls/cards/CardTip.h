// Everything about a card: its large face, its career and its skills, also those it will learn.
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

/// Shows a tip in the middle of the stage, or in the middle of one half of it.
class CardTipPopupContentManager : public PopUpContentManager {
public:
    static constexpr const char* LEFT_POSITION = "left";
    static constexpr const char* RIGHT_POSITION = "right";
    static constexpr const char* CENTER_POSITION = "center";

    const std::string& position() const { return where; }
    void setPosition(std::string_view position) { where = position; }

protected:
    void layout(Control& content, DisplayObject* source) override;

private:
    std::string where = CENTER_POSITION;
};

class CardTip : public Popup {
public:
    static void show(const Value& card, std::string_view position = "center");
    static void close();
    /// Raises "close" when the tip goes, however it does. Null before the first one was shown.
    static CardTipPopupContentManager* popUpContentManager();

    CardTip();

    /// An open tip stays where it is.
    virtual void open(std::string_view position = "center");
    virtual void doClose();
    virtual void setData(const Value& card);
    const Value& data() const { return shown; }
    CardTipPopupContentManager& manager() const { return *content; }

protected:
    void initialize() override;
    void draw() override;
    void onTapClose() override { doClose(); }

    /// Fills everything from the data.
    virtual void commitData();
    virtual void commitCardData(const Ref<CardData>& card);
    /// Measures the skills anew and tells by the arrow whether there is more of them.
    virtual void scrollerValidate();

    Ref<BiggerCard> biggerCard;
    Ref<Panel> skillWell;
    Ref<ScrollContainer> scrollContainerSkill;
    Ref<CustomLabel> lblCareer;
    Ref<CustomLabel> lblSkill;
    Ref<CustomLabel> lblSkillDesc;
    Ref<Image> imgNameBg;
    Ref<Image> imgNextArrow;
    Ref<SourceButton> btnWarn;
    /// Of the arrow.
    Ref<Tween> blinking;

private:
    void showArrow();

    Value shown;
    Ref<CardTipPopupContentManager> content;
};

}  // namespace game
