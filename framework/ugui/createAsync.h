#pragma once

#include "framework/ugui/Manager.h"

namespace ZORNFW::uGUI {

// Manager::Create in two steps, so that a large thing holds up no frame for long: its template is read now, and it is
// made in the next frame. None when there is no such template, or when the node that it was for has gone.
engine::Task<engine::Ref<engine::Node>> createAsync(std::string path, Where where = {});

}  // namespace ZORNFW::uGUI
