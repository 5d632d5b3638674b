/*
 * Shows invitations as rows in a pop-up and turns taps into events. The text of a row depends on
 * the room code: sparring, encounter and guild have codes of their own, and other codes are looked
 * up as dungeons. The rows come from the collection given to the constructor, and nothing here
 * removes one after a tap: that is left to the listener, which holds the same collection. The
 * check box mirrors a flag in the shared settings.
 */
#include "game/controls/rooms/BeInviteCanvas.h"

#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/Ink.h"
#include "game/manager/DataManager.h"
#include "game/net/cmd/SettingCmd.h"
#include "game/records/common/SettingData.h"
#include "game/records/copy/CopyData.h"
#include "game/records/copy/DungeonRules.h"
#include "game/records/room/RoomInviteVO.h"
#include "kit/List.h"

namespace game {

namespace {

// Returns the text of the invitation, with markup. The name of a dungeon is missing if the tables of this
// client don't contain the dungeon.
std::string invitationText(const RoomInviteVO& invitation) {
    if (invitation.roomCode == RoomInviteVO::SPAR)
        return "邀请您进行切磋，是否应战？";
    const std::string join = text("arena_yaoninjiaru");
    if (invitation.roomCode == RoomInviteVO::ENCOUNTER)
        return join + text("arena_encounter");
    // The label reads markup, so the family name is escaped before it goes inside the coloured
    // part.
    if (invitation.roomCode == RoomInviteVO::GUILD)
        return join + coloured("#00C6FF", escaped(invitation.family_name) + text("corps_juntuan"));
    const auto& table = isTreasureCave(invitation.roomCode) ? DataManager::treasureMap : DataManager::copyMap;
    const auto found = table.find(invitation.roomCode);
    if (found == table.end())
        return join;
    const CopyData& dungeon = *found->second;
    // A treasure cave is announced by its name alone, other dungeons by level and name.
    return join + (isTreasureCave(dungeon.id) ? "" : std::to_string(dungeon.level) + text("arena_ji")) +
           dungeon.name;
}

}  // namespace

void BeInviteItemRenderers::initialize() {
    setSize(540, 84);
    add(panel(Panel::PANEL_FIFTEEN), 0, 0, 540, 84);
    add(button(CustomButton::CLOSE), 14, 20, 44, 44)
        ->onTap(this, [this] { bubble("onCancelInvite", data()); })
        ->setName("refuse");
    lblName = add(label({.size = 22, .colour = Ink::ACCENT, .bold = true}), 74, 9);
    lblText = add(label(20, Ink::PLAIN), 74, 44);
    lblText->setMarkup(true);
    // InvitationCentre listens for exactly this spelling of the event name, so change it in both
    // places or not at all.
    add(button("blue48", text("arena_tongyi")), 424, 15, 104, 54)->onTap(this, [this] {
        bubble("onComfirmInvite", data());
    });
}

void BeInviteItemRenderers::commitData() {
    if (const auto invitation = data<RoomInviteVO>()) {
        lblName->setText(invitation->userName);
        lblText->setText(invitationText(*invitation));
    }
}

void BeInviteCanvas::initialize() {
    Popup::initialize();
    setSize(620, 470);
    addCentred(label({.size = 28, .colour = Ink::ACCENT, .bold = true}, text("arena_yaoqing")), 18);
    add(panel(Panel::PANEL_EIGHTTEEN), 30, 62, 560, 304);
    const auto list = add(make<List>(cells<BeInviteItemRenderers>(), Column{.gap = 5}), 40, 71, 540, 286);
    list->setSelectable(false);
    list->setDataProvider(invitations);
    checkInviteEffect = add(make<CheckBox>(text("setting_jujuemoshengren")), 34, 380, 285, 60);
    checkInviteEffect->onTap(this, &BeInviteCanvas::onSettingTapped);
    add(button("red48", text("arena_quanbujujue")), 426, 380, 160, 60)->onTap(this, [this] {
        dispatch("onDeleteAllInvite");
    });
    // The setting can change while the pop-up is closed, so the box is read again whenever the
    // pop-up comes on stage.
    on("addedToStage", this, &BeInviteCanvas::updateCheckBox);
}

void BeInviteCanvas::updateCheckBox() {
    // InvitationCentre also calls this when the settings arrive, which can be before initialize()
    // has made the box.
    if (checkInviteEffect)
        checkInviteEffect->setSelected(DataManager::settingData->isShowInviteEffect);
}

void BeInviteCanvas::onSettingTapped() {
    // Despite its name, the flag is true when strangers are refused. The reference makes the flip
    // change the shared settings at once, without waiting for an answer to the event.
    bool& refusesStrangers = DataManager::settingData->isShowInviteEffect;
    refusesStrangers = !refusesStrangers;
    dispatch("setInviteRequest",
             {{"invite_flag", refusesStrangers ? SettingCmd::FROM_FRIENDS : SettingCmd::FROM_ANYBODY}});
}

}  // namespace game
