/*
 * Sends the back key to the scene manager while a hold covers the window's mounting moment, else
 * closes the window.
 */
#include "framework/scene/BackKeyWindow.h"

#include "engine/canvas/Hold.h"
#include "framework/scene/Manager.h"

namespace ZORNFW::Scene {

void BackKeyWindow::mount() {
    BackKey::Mount(*this);
    mounted_ = engine::Hold::now();
}

void BackKeyWindow::OnBackKey() { engine::Hold::covers(mounted_) ? Manager::Instance()->OnBackKey() : closeByKey(); }

}  // namespace ZORNFW::Scene
