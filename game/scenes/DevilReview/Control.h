#pragma once

#include "game/features/frame/Screen.h"
#include "game/scenes/DevilReview/Argument.h"
#include "game/scenes/DevilReview/View.h"

namespace Ashgrove::Scenes::DevilReview {

// The board on which players say what they think of one kind of devil.
class Control : public Common::Scene::With<Argument, Game::Frame::Screen> {
    Task<bool> load() override;
    void open() override;
    Routine begin() override;
    void back() override;

    int kind() const;
    void showComments() { view_->Refresh(model_.Comments()); }
    void showPoster(int user_id);
    Routine post(std::string text, bool isOpen);
    Routine like(int64_t msg_id);
    Routine remove(int64_t msg_id);
    Routine showDevil(int64_t msg_id);

    std::shared_ptr<Http::Devil::DevilReviewResponse> board_;
    Model model_;
    Ref<View> view_;
};

}  // namespace Ashgrove::Scenes::DevilReview
