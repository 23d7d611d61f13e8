#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/RawImage.h"
#include "game/common/ui/View.h"

namespace Ashgrove::Scenes::Widgets {

// A scene in space in place of the page, with figures that follow each other, and its blurred picture in the lower
// half, until the player taps it.
class Stage : public Utility::MVC::View {
public:
    static void Show(const View& page);

protected:
    void created() override;
    void update() override;
    void destroyed() override;

private:
    engine::Ref<engine::Button> btn;
    engine::Ref<engine::RawImage> blurred;
    FIELDS(btn, blurred)
    engine::Ref<engine::Node> scene_, page_;
};

}  // namespace Ashgrove::Scenes::Widgets
