/*
 * Declares the view that shows the transfer id, takes the password and reports taps through three
 * public callbacks. It holds no transfer logic: whoever calls Create() assigns the callbacks and
 * does the work.
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Text.h"
#include "engine/world/ComponentTable.h"
#include "game/common/ui/View.h"

namespace engine {
// A forward declaration is enough for the Ref below; sources that use the animator include its
// header.
class Animator;
}

namespace Ashgrove::Scenes::TransferEntry {

class View : public Utility::MVC::View {
public:
    static engine::Ref<View> Create(const std::string& id, const std::string& password);

    engine::Action<const std::string&> onCopy;                       // with the transfer id
    engine::Action<const std::string&, const std::string&> onEntry;  // with the password, too
    engine::Action<> onFacebook;

private:
    engine::Ref<engine::Button> btnCopy, btnEntry, btnFacebook;
    engine::Ref<engine::Text> txtID, txtFacebookLink;
    engine::Ref<engine::InputField> inpPassword;
    engine::Ref<engine::Animator> anim;
    FIELDS(btnCopy, btnEntry, btnFacebook, txtID, txtFacebookLink, inpPassword, anim)
    static constexpr engine::Awaited awaited[] = {{"anim", "entry"}};
};

}  // namespace Ashgrove::Scenes::TransferEntry
