// Shows one letter. Its buttons raise the bubbling events "getMailReward" and "deleteMail" with the id of the
// letter.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/modules/mail/parts/AttachmentBox.h"

namespace game::mail {

class ReadPane : public Control {
public:
    /// Shows this letter, or an empty page if it is null.
    void show(Ref<MailInfoData> mail);
    const Ref<MailInfoData>& mail() const { return mail_; }
    /// Called when the attachment was taken, or if there is none. The player can then delete the letter.
    void hideAttachment() { showAttachment(false); }

protected:
    void initialize() override;

private:
    void showAttachment(bool isUntaken);

    Ref<MailInfoData> mail_;
    Ref<CustomLabel> subject, sender, hint;
    Ref<List> body;
    Ref<AttachmentBox> attachment;
    Ref<CustomButton> btnTake, btnDelete;
};

}  // namespace game::mail
