// Shows a web page on the whole screen. Only a band at the top stays free for the close button.
#pragma once

#include "game/controls/CustomButton.h"
#include "game/controls/CustomLabel.h"
#include "game/platform/WebView.h"

namespace game {

class WebCanvas : public Control {
public:
    static void show(const std::string& url);
    static void remove();

    WebCanvas();
    void open();
    void removeWeb();
    void setData(const std::string& url);

protected:
    void initialize() override;
    void draw() override;

private:
    static WebCanvas& instance();
    void closePage();

    std::string url;
    WebView webView;
    Ref<CustomLabel> notice, address;
    Ref<CustomButton> btnClose;
};

}  // namespace game
