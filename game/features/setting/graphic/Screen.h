#pragma once

#include "game/common/scene/Screen.h"
#include "game/features/setting/graphic/View.h"
#include "game/features/setting/options.h"

namespace Ashgrove::Game::Setting::Graphic {

// The options that a quest list offers. They hold at once, and are sent when the dialog closes.
class Screen : public Common::Scene::PopUp {
protected:
    void open() override;
    void back() override { view_->Close(-1); }
    virtual Ref<View> makeView() { return own(View::Create()); }

private:
    Routine saveAndLeave();

    Ref<View> view_;
    const Http::Setting::SCSetting before_ = Common::Static::CreateFromPrefs();
};

}  // namespace Ashgrove::Game::Setting::Graphic
