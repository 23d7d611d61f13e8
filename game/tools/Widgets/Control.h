#pragma once

#include "game/common/scene/Screen.h"

namespace Ashgrove::Scenes::Widgets {

class View;

// Has all common widgets, for those who build screens: ashgrove --scene Widgets.
class Control : public Common::Scene::Screen {
public:
    struct Argument {
        static constexpr const char* scene = "Widgets";
    };

private:
    void open() override;
    void end() override;

    void show(const std::string& page);

    Ref<View> view_;
    Ref<Node> page_;
};

}  // namespace Ashgrove::Scenes::Widgets
