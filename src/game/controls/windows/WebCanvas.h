// Opens a web page for the player. The page opens in the system's browser. Meanwhile this canvas covers the
// game, and shows the page's address and a close button.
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
