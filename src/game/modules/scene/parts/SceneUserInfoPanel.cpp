/*
 * Shows the player's portrait, name, level, amounts, VIP level and sound button, and turns taps
 * into events, messages to modules or a tip window. Changes of the user data arrive in
 * onUpdateValue, which invalidates the panel so that draw reads the current values. A higher level
 * takes a second path: the gains are stored at once, but the level-up panel appears after the
 * battle and after the player has read his rewards. One tip, one level-up panel and one gains
 * record are created with the panel and used again each time.
 */
#include "game/modules/scene/parts/SceneUserInfoPanel.h"

#include "engine/core/Event.h"
#include "game/controls/AfterBattle.h"
#include "game/controls/Create.h"
#include "game/controls/Doors.h"
#include "game/controls/items/RewardListTip.h"
#include "game/controls/role/HeroFigure.h"
#include "game/controls/windows/CustomPopUpManager.h"
#include "game/manager/DataManager.h"
#include "game/manager/ModuleManager.h"
#include "game/manager/PlatformManager.h"
#include "game/manager/SoundManager.h"
#include "game/modules/scene/parts/LevelUpPanel.h"
#include "game/modules/scene/parts/OrderTipWin.h"
#include "game/records/common/LevelData.h"
#include "game/records/common/SettingData.h"
#include "game/records/common/UserData.h"

namespace game::scene {

namespace {

constexpr double WIDTH = 500, HEIGHT = 110;
constexpr double BOX_WIDTH = 178, BOX_HEIGHT = 38;
// The middle part that stretches with the box. The borders around it, such as the 20 pixels at the
// left, are not stretched in width.
constexpr Rect BOX_GRID{20, 16, 416, 9};

// A change of one of these fields makes the panel draw itself again. Updates of other fields don't
// cause this.
constexpr std::string_view SHOWN_FIELDS[] = {"playerName",  "level", "gold",   "silver",
                                             "gold_ticket", "order", "vip_lv", "career_id"};

// True if both music and effects are off. If one of them is on, the button still shows sound.
bool isSilent() {
    return !DataManager::settingData->isMusic && !DataManager::settingData->isEffect;
}

Ref<NineSlice> makeBox() {
    auto box = picture("notice", "sceneIcons", BOX_GRID);
    box->place(0, 0, BOX_WIDTH, BOX_HEIGHT);
    return box;
}

}  // namespace

// The starting level is remembered here, so that the first update can be compared with it.
SceneUserInfoPanel::SceneUserInfoPanel()
    : levelUpPanel_(make<LevelUpPanel>()),
      staminaTip(make<OrderTipWin>()),
      levelGains(make<LevelUpData>()),
      lastLevel(DataManager::userData->level) {
    DataManager::userData->on(UserData::UPDATE_VALUE, this, &SceneUserInfoPanel::onUpdateValue);
}

SceneUserInfoPanel::~SceneUserInfoPanel() = default;

void SceneUserInfoPanel::initialize() {
    setSize(WIDTH, HEIGHT);
    addNameBox(84, 8);
    addAmount(gold, "red-diamond", "PAY", 84, 56);
    addAmount(silver, "silver-icon", "摇钱树", 290, 8);
    addAmount(stamina, "food-icon", "", 290, 56)->on("touch", this, &SceneUserInfoPanel::onTapStamina);
    addPortrait();
    addVipBox(8, 82);
    addSoundButton(100, 97);
}

void SceneUserInfoPanel::addPortrait() {
    btnPortrait = add(make<CustomButton>(), 4, 4);
    btnPortrait->setName("head");
    btnPortrait->onTap(this, [this] { dispatch("TapUserInfo", "人物"); });
}

void SceneUserInfoPanel::addNameBox(double x, double y) {
    add(makeBox(), x, y);
    add(picture("level_bg", "sceneIcons"), x + 14, y - 3);
    const FontOptions levelFormat{.size = 18, .colour = 0xFFE9A8, .bold = true, .align = Align::Centre};
    levelLabel = add(label(levelFormat), x + 14, y + 8, 44);
    playerNameLabel = add(label(CustomLabel::FONT18_BOLD), x + 62, y + 7, 110);
}

// Adds a box with an icon and an amount, and a plus button beside it. The door decides what the
// button does: an empty one buys stamina, another one is sent as the data of "TapUserInfo". The
// button for "PAY" is visible if topping up is open. The box is returned so that the caller can
// listen for touches on it.
Ref<Container> SceneUserInfoPanel::addAmount(Amount& amount, const char* icon, const char* door, double x,
                                             double y) {
    const auto box = add(make<Container>(), x, y);
    box->setName(icon);
    box->add(makeBox());
    box->add(picture(icon, "sceneIcons"), 20, 2)->setTouchable(false);
    amount.label = box->add(make<StyleLabel>("normal"), 58, 7);
    amount.label->setTextFormat(18, 0xFFFFFF, true);
    amount.label->setTouchable(false);

    // The plus button is not a child of the box, so a tap on it is not a tap on the box.
    const auto btnPlus = add(button(CustomButton::ADD), x + BOX_WIDTH - 34, y + 1, 36, 36);
    btnPlus->setName(std::string(icon) + "-more");
    btnPlus->setVisible(std::string_view(door) != "PAY" || isTopUpOpen());
    if (const std::string name = door; name.empty())
        btnPlus->onTap(this, &SceneUserInfoPanel::buyStamina);
    else
        btnPlus->onTap(this, [this, name] { dispatch("TapUserInfo", name); });
    return box;
}

void SceneUserInfoPanel::addVipBox(double x, double y) {
    vip = add(make<Container>(), x, y);
    vip->setName("vip");
    vip->add(picture("notice", "sceneIcons", BOX_GRID), 0, 0, 88, 32);
    vip->add(picture("role/VIP"), 10, 1);
    vipLevelIcon = vip->add(make<engine::Image>());
    vip->on("touch", this, &SceneUserInfoPanel::onTapVip);
}

void SceneUserInfoPanel::addSoundButton(double x, double y) {
    btnSound = add(pictureButton("sound-on", "", "", "sceneIcons"), x, y);
    btnSound->setName("sound");
    // Selected means silent here, so updateSoundButton can pass the result of isSilent directly.
    btnSound->setSkin(Button::State::Selected, Skin(texture("sound-off", "sceneIcons")));
    btnSound->onTap(this, &SceneUserInfoPanel::toggleSound);
    updateSoundButton();
}

void SceneUserInfoPanel::toggleSound() {
    // Decided once before the loop, because the first changed setting could change the answer for
    // the second. If music is on and effects are off, the game is not silent, so both are switched
    // off. The next tap switches both on.
    const int isOn = isSilent();
    for (const char* kind : {"isMusic", "isEffect"})
        DataManager::changeSetting(kind, isOn);
    SoundManager::init();
    updateSoundButton();
}

void SceneUserInfoPanel::updateSoundButton() {
    btnSound->setSelected(isSilent());
}

void SceneUserInfoPanel::draw() {
    const UserData& player = *DataManager::userData;
    playerNameLabel->setText(player.playerName);
    levelLabel->setText(std::to_string(player.level));
    btnPortrait->setSkins(ownPortrait());
    gold.show(player.gold, std::to_string(player.gold));
    silver.show(player.silver, player.getSilver(text("wan")));
    stamina.show(player.order, std::to_string(player.order) + "/" + std::to_string(player.max_order));

    vip->setVisible(PlatformManager::channelData().isVip != 0);
    vipLevelIcon->setTexture(texture("role/" + std::to_string(player.vip_lv)));
    vipLevelIcon->adoptTextureSize();
    // From level 10 on, the number has two digits and starts 5 pixels further left.
    vipLevelIcon->place(player.vip_lv > 9 ? 53 : 58, 1);
}

// Chooses a text size, then blinks to the new text, and remembers the number for the next
// comparison. The length is counted in bytes, so "123456789" has 9 and gets the small size.
void SceneUserInfoPanel::Amount::show(int newValue, const std::string& text) {
    // The plus button would cover more than eight digits of the normal size.
    label->setTextFormat(text.size() > 8 ? 14 : 18, 0xFFFFFF, true);
    // The smaller text is moved down by 3 pixels to stay in the middle of the box.
    label->setY(text.size() > 8 ? 10 : 7);
    // A different amount may have the same text, such as "20万+". Change the old text, so that the label
    // blinks in this case too.
    if (newValue != value && label->oldData().toText() == text)
        label->setOldData(text + " ");
    // The second argument tells whether the amount has grown, so the old number may be replaced
    // only after this call.
    label->fadeLabel(text, newValue > value);
    value = newValue;
}

void SceneUserInfoPanel::buyStamina() {
    if (ModuleManager::isAvailable("map"))
        ModuleManager::tell("map", "BuyStamina");
    else
        showNotOpenYet();
}

void SceneUserInfoPanel::onTapVip(Event& event) {
    if (Touch::of(event).endedOver(*vip))
        dispatch("TapPay", "VIP");
}

void SceneUserInfoPanel::onTapStamina(Event& event) {
    // The box that has the listener, which need not be the part of it that was touched.
    const auto& box = *static_cast<DisplayObject*>(event.currentTarget());
    // A tip that is already open is not shown a second time.
    if (Touch::of(event).endedOver(box) && !CustomPopUpManager::isPopUp(staminaTip.get()))
        CustomPopUpManager::show(staminaTip.get());
}

void SceneUserInfoPanel::onUpdateValue(Event& event) {
    const std::string type = event.data["type"].toText();
    if (std::find(std::begin(SHOWN_FIELDS), std::end(SHOWN_FIELDS), type) != std::end(SHOWN_FIELDS))
        invalidate(Flag::Data);
    if (type != "level")
        return;
    // Also stores a lower level. After a change from 12 to 8, a rise to 9 counts as a gain from 8.
    const int oldLevel = std::exchange(lastLevel, event.data["value"].toInt());
    // The level can also be lower, if another player has signed in. Then there is nothing to show.
    if (lastLevel > oldLevel) {
        // The old value in the event takes precedence. The remembered level fills in if the event
        // has none.
        setLevelGains(event.data.has("oldValue") ? event.data["oldValue"].toInt() : oldLevel);
        afterBattle(this, &SceneUserInfoPanel::showLevelUpAfterRewards);
    }
}

// Takes the difference between the two levels' records, so a jump from 5 to 7 gives the gains of
// both steps. If a record is missing, the gains are 0, and LevelUpPanel hides those lines.
void SceneUserInfoPanel::setLevelGains(int oldLevel) {
    const auto oldData = DataManager::getLevelDataByID(oldLevel),
               newData = DataManager::getLevelDataByID(lastLevel);
    levelGains->oriLevel = oldLevel;
    levelGains->level = lastLevel;
    levelGains->hpPlus = oldData && newData ? newData->hp - oldData->hp : 0;
    levelGains->cardPlus = oldData && newData ? newData->cardUpperNum - oldData->cardUpperNum : 0;
}

// Second wait, after the one for the battle: the level-up panel must not cover rewards that the
// player is still reading.
void SceneUserInfoPanel::showLevelUpAfterRewards() {
    RewardListTip::whenRead(this, &SceneUserInfoPanel::showLevelUp);
}

void SceneUserInfoPanel::showLevelUp() {
    levelUpPanel_->setData(levelGains);
    SoundManager::playEffect("levelUp");
    // If the panel is still open from an earlier rise, setData has already given it the new gains,
    // and it must not be added twice.
    if (!CustomPopUpManager::isPopUp(levelUpPanel_.get()))
        CustomPopUpManager::addPopUp(levelUpPanel_.get(), nullptr, true);
    // A lesson about the new level may close the current window. So the panel must not belong to this window.
    CustomPopUpManager::setOwner(levelUpPanel_.get(), nullptr);
    ModuleManager::tell("provisions", "get_army_pay_list");
}

}  // namespace game::scene
