#pragma once

#include "game/common/ui/parts.h"
#include "game/http/home/records.h"

namespace Ashgrove::Scenes::Home {

// A small button in the column at the left, with a picture and the time that is left.
class Notice : public engine::Component {
public:
    void countDown() { run(counting()); }

protected:
    void show(const std::string& image, int64_t end_ts);  // 0: no end

    Ref<engine::Button> btn;
    Ref<engine::RawImage> rimg;
    Ref<Node> goTime;
    Ref<engine::Text> txt_time;
    FIELDS(btn, rimg, goTime, txt_time)

private:
    Routine counting();
    void SetTime();

    int64_t end_ts_ = 0;
};

// Something that the player can buy for a while.
class NoticeOffer : public Notice {
public:
    static Ref<NoticeOffer> Create(const Ref<Node>& root, const std::string& image, int64_t end_ts);
    engine::Action<> onClick;
};

// A boost or a campaign; a tap opens a balloon that says what it does.
class Notification : public Notice {
public:
    static Ref<Notification> Create(const Ref<Node>& root, const Http::Home::SCNotification& data);
    engine::Action<> onClicked;  // before the balloon opens
    void DestroyBalloon() { balloon->setActive(false); }

private:
    void SetUp(const Http::Home::SCNotification& data);
    void SetEventColor();
    void BtnEvent();

    Ref<Node> go_inactive, go_event, balloon;
    Ref<engine::Text> icon_exp, txt_value, txt_message;
    engine::Color text_color_event, image_color_event;
    FIELDS_BEFORE(Notice, icon_exp, go_inactive, go_event, balloon, txt_value, txt_message, text_color_event,
                  image_color_event)
};

}  // namespace Ashgrove::Scenes::Home
