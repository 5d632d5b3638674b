/*
 * Registers the look of the game's controls as rules, which are functions that receive a control
 * and set its skins, formats, margins and touch sizes. The constructor first loads the shipped
 * atlases, then calls one function for each family of controls. Those functions fetch their
 * textures at once and hand them by value to the rules, which run later, long after the local
 * variables are gone. A base rule is given for a class alone, a style rule for a class and a style
 * name. Panels and most buttons come from tables, so a new style there is usually just a new row.
 */
#include "game/controls/theme/CustomMobileTheme.h"

#include "engine/core/Mistakes.h"
#include "engine/display/Image.h"
#include "engine/io/Files.h"
#include "engine/render/TexturePage.h"
#include "game/controls/Centre.h"
#include "game/controls/Create.h"
#include "game/controls/cards/CardList.h"
#include "game/controls/cards/CardPickers.h"
#include "game/controls/windows/BaseAlert.h"
#include "game/controls/windows/Popup.h"
#include "game/controls/windows/TabWindow.h"
#include "game/manager/ResourceManager.h"
#include "game/platform/SdkWindow.h"
#include "kit/ButtonGroup.h"
#include "kit/CheckBox.h"
#include "kit/PageIndicator.h"
#include "kit/PopUps.h"
#include "kit/ProgressBar.h"
#include "kit/TextInput.h"

namespace game {

namespace {

constexpr Colour LIGHT_TEXT_COLOR = 0xE5E5E5;
// Also the colour of the overlay that PopUps draws, there at half opacity.
constexpr Colour DARK_TEXT_COLOR = 0x1A1A1A;
constexpr Colour DISABLED_TEXT_COLOR = 0x8A8078;
constexpr Colour BUTTON_TEXT_COLOR = 0xFFFFFF;

// Like the other grids, this is x, y, width and height of the part of a picture that stretches.
// The first 50 pixels at the left and at the top keep their shape. It belongs to the picture
// "panel12", which windows, pop-ups and PANEL_FIVE share, so a new picture needs new numbers here.
constexpr Rect WINDOW_GRID{50, 50, 860, 540};

/// Loads an atlas that is part of the program itself. Its pictures are needed before the game's own atlases
/// are loaded.
void loadShippedAtlas(const std::string& name) {
    // An atlas that is already registered under this name is kept. If the description or the
    // picture can't be read, nothing is added and nothing is reported here.
    ResourceManager& assets = ResourceManager::instance();
    const std::string path = "assets/embed/" + name;
    const auto description = Folder::application().read(path + ".xml");
    if (assets.getTextureAtlas(name) || !description)
        return;
    if (const auto picture = Texture::fromFile(Folder::application().locate(path + ".png")))
        assets.addTextureAtlas(name,
                               make<TextureAtlas>(picture->page(), XmlDocument::parse(*description, name)));
}

// Looks only in "themeworks", so that atlas has to be loaded before any rule function runs.
Ref<Texture> themeTexture(std::string_view name) {
    return texture(name, "themeworks");
}

Skin skin(std::string_view name, Rect grid = {}, double naturalWidth = 0, double naturalHeight = 0) {
    return {themeTexture(name), grid, naturalWidth, naturalHeight};
}

// typeid looks at the object itself, not at the type of the reference, so the message names the
// derived class. The form of that name depends on the compiler.
void reportUnknownStyle(const Control& control) {
    reportMistake("there is no style '" + control.styleName() + "' for " + typeid(control).name());
}

// One row of BUTTONS. addButtonRules() turns it into three skins and registers them for both
// CustomButton and the plain Button.
struct ButtonStyle {
    const char* name;
    /// The first part of the names of its textures.
    const char* texturePrefix;
    Rect grid;
    double height;
    int fontSize;
};

constexpr Rect GRID40{10, 10, 66, 16};
constexpr Rect GRID48{15, 12, 80, 12};

// The style and the texture prefix are independent: YELLOW40 uses the pictures that begin with
// "yellow48". Look at the second column to find the pictures of a style.
constexpr ButtonStyle BUTTONS[] = {
    {CustomButton::BLUE40, "blue40", GRID40, 52, 18},
    {CustomButton::BLUE48, "blue48", GRID48, 64, 20},
    {CustomButton::BLUE80, "blue80", {13, 13, 35, 20}, 88, 25},
    {CustomButton::RED40, "red40", GRID40, 52, 18},
    {CustomButton::RED48, "red48", GRID48, 64, 20},
    {CustomButton::RED80, "red80", {15, 15, 170, 10}, 88, 25},
    {CustomButton::YELLOW40, "yellow48", GRID40, 52, 18},
    {CustomButton::YELLOW48, "yellow43", GRID48, 64, 20},
};

// One row of PANELS. The grid must fit inside the named texture, because it is measured in the
// pixels of that picture.
struct PanelStyle {
    const char* name;
    const char* texture;
    Rect grid;
};

/// What the player sees in the middle of an empty list: an emblem, and below it the list's own text. If there is
/// not enough room for the emblem, only the text is shown.
class EmptyListNote : public Control {
public:
    // The handler runs whenever the note comes on stage, so a list that is shown again hides its
    // note for another 0.6 seconds. Only the alpha changes, and the layout goes on as usual
    // meanwhile.
    EmptyListNote() {
        // The entries may still be on their way from the server, so wait for a moment.
        on("addedToStage", this, [this] {
            constexpr double DELAY_SECONDS = 0.6;
            setAlpha(0);
            after(DELAY_SECONDS, this, [this] { setAlpha(1); });
        });
    }

private:
    void initialize() override {
        // The note lies in the area of the list and must not take the touches meant for it.
        setTouchable(false);
        emblem = add(make<Image>(themeTexture("empty-list")));
        // Some lists lie on light scenery, where the text needs a shadow.
        for (const Colour colour : {Colour(0), LIGHT_TEXT_COLOR})
            reason.push_back(add(paragraph({.size = 20, .colour = colour, .align = Align::Centre})));
    }
    void draw() override {
        constexpr double MIN_WIDTH_FOR_EMBLEM = 260, MARGIN = 16, GAP = 6;
        // The parent must be a List. The cast is to a reference, so any other parent would raise
        // std::bad_cast. Reading the text on each draw picks up a change of the list's text.
        const std::string& text = dynamic_cast<const List&>(*parent()).emptyText();
        for (const auto& label : reason) {
            label->setText(text);
            label->setWidth(width() - 2 * MARGIN);
            // The text wraps at the width just set, and its height is needed below, so the label
            // has to be laid out now.
            label->validate();
        }
        // Both labels have the same text, size and width, so the height of the first one is
        // enough. An empty text takes no room, not even the gap.
        const double textHeight = text.empty() ? 0 : reason[0]->height() + GAP;
        const bool hasEmblem = width() >= MIN_WIDTH_FOR_EMBLEM && height() >= emblem->height() + textHeight;
        // Emblem and text are centred as one block. With an emblem 120 high, a text 24 high and a
        // note of 300 by 250, textHeight is 30 and top is (250 - 120 - 30) / 2 = 50. The emblem
        // starts at 50, the text at 50 + 120 + 6 = 176 and ends at 200, which leaves 50 below.
        const double emblemHeight = hasEmblem ? emblem->height() : 0,
                     top = (height() - emblemHeight - textHeight) / 2;
        emblem->setVisible(hasEmblem);
        emblem->place((width() - emblem->width()) / 2, top);
        // The first label is the black one. It was added first and so lies under the light one,
        // and the shift of 1.5 pixels to the right and down makes it look like a shadow.
        reason[0]->place(MARGIN + 1.5, top + emblemHeight + GAP + 1.5);
        reason[1]->place(MARGIN, top + emblemHeight + GAP);
    }

    Ref<Image> emblem;
    /// The shadow of the text, and the text itself.
    std::vector<Ref<CustomLabel>> reason;
};

// addFrameRules() makes a map of these rows, with the style name as the key. Some pictures are
// used elsewhere too: "panel21" also frames alerts, and "panel15" is the row of a picker. Changing
// such a picture changes both places.
constexpr PanelStyle PANELS[] = {
    {Panel::PANEL_ONE, "panel1-background", {12, 12, 12, 12}},
    {Panel::PANEL_TWO, "panel2-background", {10, 10, 20, 20}},
    {Panel::PANEL_THREE, "panel3-background", {14, 14, 15, 14}},
    {Panel::PANEL_FOUR, "panel4-background", {10, 19, 10, 10}},
    {Panel::PANEL_FIVE, "panel12", WINDOW_GRID},
    {Panel::PANEL_SIX, "panel6-background", {10, 19, 10, 10}},
    {Panel::PANEL_SEVEN, "panel7-background", {10, 10, 540, 30}},
    {Panel::PANEL_EIGHT, "panel8-background", {10, 12, 30, 30}},
    {Panel::PANEL_NINE, "panel9-background", {10, 10, 196, 20}},
    {Panel::PANEL_TEN, "background-disabled-skin", {10, 10, 12, 12}},
    {Panel::PANEL_ELEVEN, "panel10", {57, 57, 44, 19}},
    {Panel::PANEL_TWELVE, "panel11", {24, 28, 24, 20}},
    {Panel::PANEL_THIRTEEN, "popup-background", {43, 43, 4, 14}},
    {Panel::PANEL_FOURTEEN, "panel13", {20, 20, 24, 22}},
    {Panel::PANEL_FIFTEEN, "panel15", {10, 10, 20, 10}},
    {Panel::PANEL_SIXTEEN, "panel16", {10, 10, 20, 10}},
    {Panel::PANEL_SEVENTEEN, "panel17", {45, 45, 35, 35}},
    {Panel::PANEL_EIGHTTEEN, "panel18", {10, 10, 20, 20}},
    {Panel::PANEL_NINETEEN, "panel19", {50, 80, 10, 10}},
    {Panel::PANEL_TWENTY, "panel20", {50, 60, 2, 2}},
    {Panel::PANEL_TWENTYONE, "panel21", {30, 30, 40, 40}},
    {Panel::PANEL_TWENTYTWO, "panel22", {30, 32, 170, 72}},
    {Panel::PANEL_TWENTYTHREE, "window-skin", {50, 50, 20, 20}},
    {Panel::PANEL_TWENTYFOUR, "panel23", {10, 10, 20, 10}},
};

}  // namespace

// The atlases must come first, because the functions below look up their textures immediately and
// not when a control is styled. The order of the rule functions themselves matters less, since
// each one makes its own skins and formats.
CustomMobileTheme::CustomMobileTheme() {
    loadShippedAtlas("themeworks");
    loadShippedAtlas("loadService");
    PopUps::setOverlayColour(DARK_TEXT_COLOR, 0.5);
    addFrameRules();
    addButtonRules();
    addPickerButtonRules();
    addTabRules();
    addLabelRules();
    addCheckRules();
    addInputRules();
    addIndicatorRules();
    addScrollBarRules();
    addPickerListRules();
}

// Frames -------------------------------------------------------------------------------------------------

void CustomMobileTheme::addFrameRules() {
    const Skin windowSkin = skin("panel12", WINDOW_GRID);
    // The skin is copied into the rule. Each pop-up gets a picture of its own from makePicture().
    addBaseRule<Popup>([=](Popup& popup) { popup.setBackground(windowSkin.makePicture()); });

    std::map<std::string, Skin, std::less<>> panels;
    for (const PanelStyle& style : PANELS)
        panels[style.name] = skin(style.texture, style.grid);
    // An empty style is allowed and means no background. An unknown style is reported and then
    // treated in the same way, so the panel stays usable but has no frame. The rule holds its own
    // copy of the map.
    addBaseRule<Panel>([=](Panel& panel) {
        const auto panelSkin = panels.find(panel.style());
        if (panelSkin == panels.end() && !panel.style().empty())
            reportUnknownStyle(panel);
        panel.setBackground(panelSkin == panels.end() ? nullptr : panelSkin->second.makePicture());
    });

    const Skin alertSkin = skin("panel21", {30, 30, 40, 40});
    // Only ALERT_TWO gets a frame. With any other style the background is cleared.
    addBaseRule<BaseAlert>([=](BaseAlert& alert) {
        alert.setBackground(alert.style() == BaseAlert::ALERT_TWO ? alertSkin.makePicture() : nullptr);
    });
    addBaseRule<Window>([=](Window& window) { window.setBackground(windowSkin.makePicture()); });
    addBaseRule<SdkWindow>([=](SdkWindow& window) { window.setBackground(alertSkin.makePicture()); });
}

// Buttons ------------------------------------------------------------------------------------------------

void CustomMobileTheme::addButtonRules() {
    // Catches a misspelt style. The check runs when a button is styled, not here, so it also knows
    // the styles that are registered further down.
    addBaseRule<CustomButton>([this](CustomButton& button) {
        if (!button.style().empty() && !hasRuleFor(button))
            reportUnknownStyle(button);
    });
    // Does nothing on purpose: the style counts as known and isn't reported, and the theme leaves
    // the look of such a button alone.
    addStyleRule<CustomButton>(CustomButton::RED214, [](CustomButton&) {});

    for (const ButtonStyle& buttonStyle : BUTTONS) {
        // Builds the texture name from the row: "blue40" and "up" give "blue40-button-up-skin".
        // Only the height is fixed, here 52, while the width is passed as 0. It captures by
        // reference, so it must not be kept beyond this pass of the loop.
        const auto skinOf = [&](const char* name) {
            return skin(std::string(buttonStyle.texturePrefix) + "-button-" + name + "-skin",
                        buttonStyle.grid, 0, buttonStyle.height);
        };
        const Skin up = skinOf("up"), down = skinOf("down"), disabled = skinOf("disabled");
        const auto format = textFormat(buttonStyle.fontSize, BUTTON_TEXT_COLOR, true);
        // Takes the base type Button, so one function serves both registrations below. It copies
        // the skins and the format, which end with this pass of the loop.
        const auto styleButton = [=](Button& button) {
            button.setSkins(up, down, disabled);
            button.setFormat(format);
            button.setLabelOffset(0, 0);
            button.setMargins({0, 15, 0, 15});
        };
        addStyleRule<CustomButton>(buttonStyle.name, styleButton);
        // Windows of the channel can't use the game's own controls.
        addStyleRule<Button>(buttonStyle.name, styleButton);
    }

    // The names are held as std::string, so that the suffix can be joined with + and the
    // comparison below looks at the text and not at a pointer. These buttons have no skin for the
    // disabled state.
    for (const std::string name : {CustomButton::CLOSE, CustomButton::ADD, CustomButton::SUB}) {
        const Skin up = skin(name + "-button-up-skin"), down = skin(name + "-button-down-skin");
        addStyleRule<CustomButton>(name, [=](CustomButton& button) {
            button.setSkins(up, down);
            // Only the close button gets a larger touch area. Its picture keeps its size.
            if (name == CustomButton::CLOSE) {
                button.setMinTouchWidth(90);
                button.setMinTouchHeight(87);
            }
        });
    }

    addStyleRule<ButtonGroup>("", [](ButtonGroup& group) {
        group.setMinWidth(560);
        group.setGap(15);
    });
}

// The button that opens a drop-down list. It can stand alone or belong to a PickerList.
void CustomMobileTheme::addPickerButtonRules() {
    // The first 25 pixels at the left keep their shape. The stretched part begins at the very top,
    // so there is no fixed strip there.
    const Rect pickerGrid{25, 0, 70, 50};
    const Skin pickerUp = skin("pick-list-button-up-skin", pickerGrid, 0, 32);
    const Skin pickerDown = skin("pick-list-button-down-skin", pickerGrid, 0, 32);
    const auto pickerFormat = textFormat(18, BUTTON_TEXT_COLOR, true);
    const auto stylePickerButton = [=](Button& button) {
        button.setSkins(pickerUp, pickerDown);
        button.setFormat(pickerFormat);
        button.setLabelOffset(-7, 0);
    };
    addStyleRule<CustomButton>(CustomButton::PICK_LIST, stylePickerButton);
    addStyleRule<Button>(PickerList::BUTTON_STYLE, stylePickerButton);
}

void CustomMobileTheme::addTabRules() {
    const Skin tabUp = skin("tab-up-skin"), tabSelected = skin("tab-selected-skin");
    const auto tabFormat = textFormat(26, 0xFFFFFF, true);
    const auto styleTab = [=](Button& button) {
        button.setSkins(tabUp);
        button.setSkin(Button::State::Selected, tabSelected);
        // The size comes from the unselected picture for every state, so a tab doesn't change its
        // size when it is selected and its neighbours don't move.
        button.setSize(tabUp.width(), tabUp.height());
        button.setFormat(tabFormat);
        button.setLabelOffset(0, 5);
        button.setMargins({8, 5, 8, 5});
        button.setMinTouchWidth(36);
        button.setMinTouchHeight(36);
    };
    addStyleRule<CustomButton>(CustomButton::TAB, styleTab);
    addStyleRule<Tab>("", styleTab);
}

// Labels -------------------------------------------------------------------------------------------------

void CustomMobileTheme::addLabelRules() {
    // Holds a normal and a bold white format for each size. For example, 20 gives "font20" and
    // "font20_bold". A new size only has to be added to the loop.
    std::map<std::string, Ref<const TextFormat>, std::less<>> fonts;
    for (const int size : {18, 20, 24, 32, 48}) {
        const std::string name = "font" + std::to_string(size);
        fonts[name] = textFormat(size, 0xFFFFFF);
        fonts[name + "_bold"] = textFormat(size, 0xFFFFFF, true);
    }
    addStyleRule<CustomLabel>("", [=](CustomLabel& label) {
        // A label without a style keeps the format that it was created with, for example by
        // label(20, 0xFFFFFF, ...). An unknown style is reported and clears the format.
        if (label.style().empty())
            return;
        const auto font = fonts.find(label.style());
        if (font == fonts.end())
            reportUnknownStyle(label);
        label.setFormat(font == fonts.end() ? nullptr : font->second);
    });
    const auto plain = textFormat(15, LIGHT_TEXT_COLOR);
    addStyleRule<Label>("", [=](Label& label) { label.setFormat(plain); });
}

// Inputs and indicators ----------------------------------------------------------------------------------

void CustomMobileTheme::addCheckRules() {
    const auto unticked = themeTexture("check-up-icon"), ticked = themeTexture("check-selected-up-icon");
    const auto checkFormat = textFormat(15, LIGHT_TEXT_COLOR, true);
    const auto disabledFormat = textFormat(15, DISABLED_TEXT_COLOR, true);
    // The calls without a state set the usual look, and the calls with a state replace it for that
    // state only. A disabled box therefore gets grey text, but no icon of its own.
    addStyleRule<CheckBox>("", [=](CheckBox& check) {
        check.setIcon(unticked);
        check.setIcon(Button::State::Selected, ticked);
        check.setFormat(checkFormat);
        check.setFormat(Button::State::Disabled, disabledFormat);
        check.setGap(12);
        check.setMinTouchWidth(30);
        check.setMinTouchHeight(30);
    });
}

void CustomMobileTheme::addInputRules() {
    const Rect inputGrid{17, 17, 5, 5};
    // All three boxes have the same grid and natural size, so the field doesn't jump when it gains
    // the focus or is disabled.
    const Skin box = skin("textinput-background-skin", inputGrid, 200, 50);
    const Skin focusedBox = skin("textinput-background-focused-skin", inputGrid, 200, 50);
    const Skin disabledBox = skin("textinput-background-disabled-skin", inputGrid, 200, 50);
    // Names its font directly, while the other formats of the theme come from textFormat().
    const auto inputFormat = format({.font = "微软雅黑", .size = 24, .colour = LIGHT_TEXT_COLOR});
    addStyleRule<TextInput>("", [=](TextInput& input) {
        input.setSkins(box, focusedBox, disabledBox);
        input.setMargins({8, 14, 8, 14});
        input.setFormat(inputFormat);
        // Far below the natural size of 200 by 50, so that a layout can make the field smaller.
        input.setMinWidth(30);
        input.setMinHeight(30);
        input.setMinTouchWidth(30);
        input.setMinTouchHeight(30);
    });
}

void CustomMobileTheme::addIndicatorRules() {
    const auto dot = themeTexture("page-indicator-normal-skin");
    const auto currentDot = themeTexture("page-indicator-selected-skin");
    addStyleRule<PageIndicator>("", [=](PageIndicator& indicator) {
        indicator.setDots(dot, currentDot);
        indicator.setGap(10);
        indicator.setMargins({6, 6, 6, 6});
        indicator.setMinTouchWidth(30);
        indicator.setMinTouchHeight(30);
    });

    const Rect barGrid{14, 8, 429, 2};
    const Skin groove = skin("progress-bar-background-skin", barGrid, 29, 187);
    const Skin fill = skin("progress-bar-fill-skin", barGrid, 42, 21);
    addStyleRule<ProgressBar>("", [=](ProgressBar& bar) { bar.setSkins(groove, fill); });
}

// Lists --------------------------------------------------------------------------------------------------

void CustomMobileTheme::addScrollBarRules() {
    // Only the middle of a thumb is stretched. Its ends keep their shape.
    constexpr double END_LENGTH = 5, MIDDLE_LENGTH = 14;
    const auto horizontalThumb = themeTexture("horizontal-scroll-bar-thumb-skin");
    const auto verticalThumb = themeTexture("vertical-scroll-bar-thumb-skin");
    const auto addBars = [=](ScrollContainer& list) {
        // Passes two functions instead of two finished thumbs, because the rule serves many lists
        // and each thumb must be an object of its own. The first is for the horizontal bar, the
        // second for the vertical one.
        list.setScrollBars(
            [=] {
                return make<NineSlice>(horizontalThumb,
                                       Rect{END_LENGTH, 0, MIDDLE_LENGTH, horizontalThumb->height()});
            },
            [=] {
                return make<NineSlice>(verticalThumb,
                                       Rect{0, END_LENGTH, verticalThumb->width(), MIDDLE_LENGTH});
            });
    };
    // A base rule, so lists with a style name of their own get the note as well. The list inside a
    // picker is left out.
    addBaseRule<List>([](List& list) {
        if (list.styleName() != PickerList::LIST_STYLE)
            list.setEmptyNote(make<EmptyListNote>());
    });
    addStyleRule<List>("", addBars);
    addStyleRule<CardList>("", addBars);
    // Without scroll bars, a long text would seem to end at the edge of its area.
    addStyleRule<ScrollContainer>("", addBars);
    // Gives the picker's list a rule of its own that adds no scroll bars.
    addStyleRule<List>(PickerList::LIST_STYLE, [](List&) {});
}

void CustomMobileTheme::addPickerListRules() {
    // Styles the pop-up and the list inside the picker, so both must exist when the rule runs.
    addStyleRule<PickerList>("", [](PickerList& picker) {
        picker.popUp().setMargin(86);
        List& list = picker.list();
        // Rows are as wide as the list. If there are too few to fill it, they gather at the
        // bottom.
        list.setLayout(Column{.gap = 5, .horizontal = EntryAlign::Stretch, .vertical = EntryAlign::End});
        list.setScrolling(Scrolling::Off, Scrolling::On);
        list.setPadding(40, 45);
        list.setBackground(make<PickerListCanvas>());
    });

    const Skin row = skin("panel15", {10, 10, 20, 10}, 88, 35);
    const auto unticked = themeTexture("check-up-icon"), ticked = themeTexture("check-selected-up-icon");
    const auto light = textFormat(20, LIGHT_TEXT_COLOR, true), dark = textFormat(20, DARK_TEXT_COLOR, true);
    // Styles the button inside the cell, not the cell. The tick marks the selected row, and the
    // text turns dark while the row is pressed.
    const auto styleRow = [=](LabelCell& cell) {
        Button& face = cell.button();
        face.setSkins(row);
        face.setIcon(unticked);
        face.setIcon(Button::State::Selected, ticked);
        face.setFormat(light);
        face.setFormat(Button::State::Down, dark);
        face.setAlign(Align::Left);
        face.setMargins({2, 20, 2, 15});
        face.setGap(12);
    };
    addStyleRule<LabelCell>(COMPONENT_NAME_PICKER_LIST_ITEM_RENDERER, styleRow);
    // The same function fits here because a PickListItemRenderer can be passed as a LabelCell.
    addStyleRule<PickListItemRenderer>("", styleRow);
}

}  // namespace game
