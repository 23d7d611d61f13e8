#pragma once

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"

namespace engine {
class Animator;
class RawImage;
class Text;
}  // namespace engine

namespace Ashgrove::Scenes::Title {

class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create();
    void showAccount(const std::string& account);  // none when it is empty

    // What the player's taps do; those without an action do nothing.
    struct Actions {
        engine::Action<> start, accountTransfer, cacheClear, rule, setting, download;
    } onClick;

private:
    void Setup();

    engine::Ref<engine::Animator> anim;
    engine::Ref<engine::Button> btnStart;
    engine::Ref<engine::Button> btnPermitStart;  // in its place as long as the player hasn't accepted the terms
    engine::Ref<engine::Button> btnAccountTransfer, btnCacheDelete, btnRule, btnSetting, btnDownload;
    engine::Ref<engine::Node> goAccount;
    engine::Ref<engine::Text> txtAccount;
    engine::Ref<engine::RawImage> rimgTitle;
    FIELDS(anim, btnStart, btnPermitStart, btnAccountTransfer, btnCacheDelete, btnRule, btnSetting, btnDownload,
           goAccount, txtAccount, rimgTitle)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::Title
