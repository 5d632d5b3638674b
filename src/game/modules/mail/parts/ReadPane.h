// One mail, to be read. Bubbles "getMailReward" and "deleteMail" with its id.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/modules/mail/parts/AttachmentBox.h"

namespace game::mail {

class ReadPane : public Control {
public:
    /// Null leaves it blank.
    void show(Ref<MailInfoData> mail);
    const Ref<MailInfoData>& mail() const { return shown; }
    /// There is nothing to take any more, so the mail may be deleted.
    void hideAttachment() { offerAttachment(false); }

protected:
    void initialize() override;

private:
    void offerAttachment(bool isOffered);

    Ref<MailInfoData> shown;
    Ref<CustomLabel> subject, sender, hint;
    Ref<List> body;
    Ref<AttachmentBox> attachment;
    Ref<CustomButton> btnTake, btnDelete;
};

}  // namespace game::mail
