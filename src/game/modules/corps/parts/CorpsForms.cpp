/*
 * Contains the forms for naming a guild, searching for one, inviting a player, and setting the
 * guild's texts and first emblem. Most of them raise a request through CorpsView and close at
 * once. The two that edit the manifesto stay open until the shared CorpsModel reports a result.
 * The search sends no request: it filters the guilds that the model already holds. CorpsUpdataDesc
 * has the strictest flow, because the guild already exists while it is open, so each way out has
 * to lead to the members' page.
 */
#include "game/modules/corps/parts/CorpsForms.h"

#include "engine/core/Event.h"
#include "engine/text/Characters.h"
#include "game/controls/Create.h"
#include "game/controls/IconText.h"
#include "game/controls/Ink.h"
#include "game/controls/SendButton.h"
#include "game/controls/windows/CustomAlert.h"
#include "game/manager/ModuleManager.h"
#include "game/modules/corps/CorpsView.h"

namespace game::corps {

namespace {

constexpr int PRESET_EMBLEM_COUNT = 8;

// Returns "1,1,1,1" to "8,1,1,1": only the body differs. The position plus 1 equals the body's
// number, and submit() relies on this.
Ref<ListCollection> presetEmblems() {
    auto emblems = make<ListCollection>();
    for (int body = 1; body <= PRESET_EMBLEM_COUNT; ++body)
        emblems->append(std::to_string(body) + ",1,1,1");
    return emblems;
}

}  // namespace

// Name ----------------------------------------------------------------------------------------------------

void CorpsCreatePopup::initialize() {
    Popup::initialize();
    setSize(500, 350);
    addCentred(picture("ArmyGroup/juntuan_create", "modulesUI5"), 28);
    tip = add(iconText({.size = 20, .colour = Ink::PLAIN, .leading = 4}), 50, 92, 400);
    add(label(22, Ink::PLAIN, text("corps_juntuanmingchen")), 50, 184);
    nameInput = add(make<TextInput>(), 162, 174, 290, 50);
    nameInput->setName("guildName");
    nameInput->setPrompt(text("corps_qingshurujuntuan"));
    add(button("red48", text("quxiao")), 90, 254, 140, 54)->onTap(this, [this] {
        clearInput();
        onTapClose();
    });
    const auto btnConfirm = add(button("blue48", text("queding")), 270, 254, 140, 54);
    btnConfirm->onTap(this, &CorpsCreatePopup::onConfirm);
    // Connects the input with the confirm button, so this has to come after both are created.
    bindSendButton(*nameInput, *btnConfirm);
}

void CorpsCreatePopup::commitData() {
    const auto cost = data<CorpsPriceVO>();
    tip->setText(withLineBreaks(text("corps_chuangjianTips", priceText(cost->money, cost->type))));
}

void CorpsCreatePopup::clearInput() {
    nameInput->unfocus();
    nameInput->setText("");
}

void CorpsCreatePopup::onConfirm() {
    // The name is read before clearInput() empties the field. The form closes without waiting for
    // the answer.
    CorpsView::raiseRequest("createCorpsRequest", {{"family_name", nameInput->text()}});
    clearInput();
    onTapClose();
}

// Search and invitation -----------------------------------------------------------------------------------

void CorpsSearchPopup::createTextInput() {
    showPrompt(text("corps_searchPutIn"));
}

void CorpsSearchPopup::onConfirmCreateRoomWinHandler() {
    std::vector<Ref<CorpsVO>> found;
    for (const auto& candidate : guild.corpsRankData)
        if (candidate->family_name.find(_tpPlayerName->text()) != std::string::npos)
            found.push_back(candidate);
    // The input is read above, before the pop-up closes. The result goes to listeners of the
    // model, or an alert says that nothing was found.
    closePopup();
    if (found.empty())
        CustomAlert::show(text("corps_searchError"));
    else
        guild.dispatch("rankSearch", found);
}

void CorpsInvitePopup::onConfirmCreateRoomWinHandler() {
    CorpsView::raiseRequest("inviteUserRequest", {{"nickname", _tpPlayerName->text()}});
    closePopup();
}

// Manifesto and emblem of a new guild ---------------------------------------------------------------------

void CorpsUpdataDesc::initialize() {
    Popup::initialize();
    setSize(600, 580);
    emblem = add(make<CorpsBadgeItem>(), 52, 38);
    name =
        add(label({.size = 20, .colour = Ink::ACCENT, .bold = true, .align = Align::Centre}), 24, 156, 170);
    manifestoInput = add(make<TextInput>(), 200, 44, 352, 130);
    manifestoInput->setName("manifesto");
    manifestoInput->setMultiline(true);
    manifestoInput->setPrompt(text("corps_qingshuru40"));
    addCentred(label({.size = 22, .colour = Ink::PLAIN, .bold = true}, text("corps_xuanzejunhui")), 192);
    presetList =
        add(make<List>(cells<CorpsBadgeListItemRenderer>(), TiledRows{.gap = 10}), 54, 222, 492, 248);
    presetList->setPadding(6, 6);
    presetList->setName("badges");
    // All presets have to fit into this area, because the player can't scroll to more.
    presetList->setScrolling(Scrolling::Off);
    presetList->setDataProvider(presetEmblems());
    presetList->on("change", this, [this] {
        CorpsEmblem chosenEmblem;
        // The entries are strings, so they are converted before the preview can show them:
        // "3,1,1,1" becomes an emblem with body 3.
        FieldRules<CorpsEmblem>::set(chosenEmblem, presetList->selectedItem());
        emblem->setData(chosenEmblem);
    });
    addCentred(button("blue48", text("queding")), 486)->onTap(this, [this] { submit(); });
    guild.on("createCorpsBadgeResult", this, &CorpsUpdataDesc::onAccepted);
    guild.on("createCorpsBadgeRefused", this, &CorpsUpdataDesc::onRefused);
}

void CorpsUpdataDesc::showFor(const Value& newGuild) {
    // A second call while the form is open must not reset the emblem that the player has chosen.
    if (CustomPopUpManager::isPopUp(this))
        return;
    CustomPopUpManager::show(this);
    // Without an owner, the pop-up stays open when the window closes. The player can't come back to this step
    // later.
    CustomPopUpManager::setOwner(this, nullptr);
    isClosedByPlayer = false;
    // initialize() creates the label and the list, so they are filled only after show().
    name->setText(newGuild["family_name"].toText());
    // Selecting the first preset means that submit() has a valid number even if the player chooses
    // nothing.
    presetList->setSelectedIndex(0);
}

void CorpsUpdataDesc::submit() {
    // The server gets the number of the preset, not its parts: index 2 is sent as 3.
    CorpsView::raiseRequest("createCorpsBadgeRequest",
                            {{"desc", manifestoInput->text()}, {"hnum", presetList->selectedIndex() + 1}});
}

// Closing also submits the form, and the pop-up stays until the answer arrives. The flag is set
// before submit(), because onRefused() uses it to tell this case from the confirm button.
void CorpsUpdataDesc::onTapClose() {
    isClosedByPlayer = true;
    submit();
}

void CorpsUpdataDesc::onAccepted() {
    showMembersPage();
    CustomAlert::show(text("corps_gongxi"));
}

// A player who closes the form also gets the emblem that he has chosen. If the server refuses the manifesto,
// the form is sent again without the manifesto.
void CorpsUpdataDesc::onRefused() {
    // After the confirm button, a refusal leaves the form open with its text, so that the player
    // can correct it.
    if (!isClosedByPlayer)
        return;
    // This ends the retries. The form is sent again at most once after a refusal, since the
    // manifesto is empty by then.
    if (manifestoInput->text().empty())
        return showMembersPage();
    manifestoInput->setText("");
    submit();
}

// Closes the form and shows the page of the new guild. This can also happen after the server has refused the
// form, because the guild exists as soon as the server has accepted its name.
void CorpsUpdataDesc::showMembersPage() {
    // Clears the flag and the text, so that nothing is carried over if the form is shown again.
    isClosedByPlayer = false;
    manifestoInput->setText("");
    removeFromParent();
    auto* window = ModuleManager::view<CorpsView>();
    window->setTabBar(0);
    window->setTabIndex(CorpsView::MEMBERS);
}

// Manifesto and notice ------------------------------------------------------------------------------------

void CorpsUpdataInnerDescPopup::initialize() {
    Popup::initialize();
    setSize(520, 580);
    // Each field takes 186 pixels from its caption down. The first ends at y = 220 and the second
    // at 444, above the buttons at 488.
    manifestoInput = addField("corps_shezhixuanyan", "corps_qingshuru40", 34);
    manifestoInput->setName("manifesto");
    noticeInput = addField("corps_shezhigonggao", "corps_qingshurugonggao40", 258);
    noticeInput->setName("notice");
    add(button("red48", text("quxiao")), 90, 488, 140, 54)->onTap(this, [this] { onTapClose(); });
    add(button("blue48", text("queding")), 290, 488, 140, 54)->onTap(this, [this] {
        CorpsView::raiseRequest("updateDescInnerRequest",
                                {{"desc", manifestoInput->text()}, {"inner_desc", noticeInput->text()}});
    });
    // The form closes only when the change has succeeded. The members' page is then requested
    // again so that it shows the new texts.
    guild.on("updateDescInnerResult", this, [this] {
        removeFromParent();
        CorpsView::raiseRequest("openUserFamilyRequest");
    });
}

Ref<TextInput> CorpsUpdataInnerDescPopup::addField(std::string_view caption, std::string_view prompt,
                                                   double y) {
    addCentred(label({.size = 22, .colour = Ink::ACCENT, .bold = true}, text(caption)), y);
    const auto field = add(make<TextInput>(), 60, y + 36, 400, 150);
    field->setMultiline(true);
    field->setPrompt(text(prompt));
    return field;
}

// Both texts are always sent together. Filling in the current ones means that a text the player
// doesn't touch is sent back unchanged.
void CorpsUpdataInnerDescPopup::commitData() {
    const auto guildData = data<CorpsVO>();
    manifestoInput->setText(guildData->desc);
    noticeInput->setText(guildData->inner_desc);
}

}  // namespace game::corps
