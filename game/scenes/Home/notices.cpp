/*
 * Fills the notice buttons on Home and keeps their remaining time up to date. Both kinds are made
 * from a prefab by their Create and then share show(), which sets the picture and stores the end
 * time that SetTime() and counting() read. An end time of 0 means no limit: the time is hidden and
 * the countdown has nothing to do.
 */
#include "game/scenes/Home/notices.h"

#include "engine/world/waits.h"
#include "framework/time/Manager.h"
#include "framework/ugui/Manager.h"
#include "game/common/labels/icons.h"
#include "game/common/labels/roughRestTime.h"
#include "game/common/ui/ImageLoader.h"
#include "game/http/define/Game.h"

namespace Ashgrove::Scenes::Home {

void Notice::show(const std::string& image, int64_t end_ts) {
    namespace Static = Common::Static;
    if (!image.empty())
        Common::UI::ImageLoader::Request(rimg, Static::GetImageFilePath(Static::Icon::Notification, image));
    end_ts_ = end_ts;
    goTime->setActive(end_ts != 0);
    SetTime();
}

void Notice::SetTime() {
    txt_time->setText(Common::Static::RoughRestTime(end_ts_ - ZORNFW::Common::Time::Manager::clientTime()));
}

// Rewrites the text once a second. The loop runs only while end_ts_ is not 0, so show() has to
// store the end time before countDown() is called.
Routine Notice::counting() {
    while (end_ts_ != 0) {
        co_await engine::realSeconds(1);
        SetTime();
    }
}

Ref<NoticeOffer> NoticeOffer::Create(const Ref<Node>& root, const std::string& image, int64_t end_ts) {
    const auto notice =
        ZORNFW::uGUI::Manager::Create<NoticeOffer>("Prefabs/Home/btn_notification_charge", {.root = root});
    notice->show(image, end_ts);
    // The button calls onClick at the time of the tap, so the caller can still add its handler
    // after Create returns.
    notice->btn->onClick.add([notice] { notice->onClick(); });
    return notice;
}

Ref<Notification> Notification::Create(const Ref<Node>& root, const Http::Home::SCNotification& data) {
    const auto notice = ZORNFW::uGUI::Manager::Create<Notification>("Prefabs/Home/btn_notification", {.root = root});
    notice->SetUp(data);
    return notice;
}

void Notification::SetUp(const Http::Home::SCNotification& data) {
    using namespace Server::Define::Game;
    const auto isEither = [&](int one, int other) { return data.type == one || data.type == other; };
    // Free and open kinds show a fixed word; the rest show their number, so a value of 50 becomes
    // "50" followed by the home_notification_per text.
    if (isEither(NOTIFICATION_TYPE_MAGATAMA_FREE, NOTIFICATION_TYPE_MAGATAMA_RELEASE))
        txt_value->setText(GetText("home_notification_free"));
    else if (isEither(NOTIFICATION_TYPE_SIGNAL_SCANNER, NOTIFICATION_TYPE_ALL_AWAKEN_QUEST_OPEN))
        txt_value->setText(GetText("home_notification_open"));
    else
        txt_value->setText(std::to_string(data.value) + GetText("home_notification_per"));
    const bool isExperience = isEither(NOTIFICATION_TYPE_EXP_BOOSTER, NOTIFICATION_TYPE_EXP_UP);
    icon_exp->node().setActive(isExperience);
    // Experience boosts show icon_exp instead of a picture; the empty name makes show() skip the
    // image request.
    show(isExperience ? "" : data.img, data.end_ts);
    if (data.is_active) countDown();
    go_inactive->setActive(!data.is_active);
    go_event->setActive(data.is_event);
    if (data.is_event) SetEventColor();
    txt_message->setText(data.message);
    btn->onClick.add([this] { BtnEvent(); });
}

void Notification::SetEventColor() {
    for (const auto& text : {txt_value, txt_time}) text->setColor(text_color_event);
    icon_exp->setColor(image_color_event);
    rimg->setColor(image_color_event);
}

void Notification::BtnEvent() {
    // Read before onClicked(), whose handlers may close this balloon through DestroyBalloon().
    // Read afterwards, an open balloon would look closed and the tap would open it again.
    const bool wasOpen = balloon->isActiveSelf();
    onClicked();
    balloon->setActive(!wasOpen);
}

}  // namespace Ashgrove::Scenes::Home
