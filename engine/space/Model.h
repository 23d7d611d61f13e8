#pragma once

#include <memory>
#include <vector>

#include "engine/space/MeshRenderer.h"
#include "engine/space/ModelFile.h"
#include "engine/space/Motions.h"

namespace engine {

// Shows a figure or a stage. Its parts become nodes below this one, so that anything can be hung on them by name, and
// its motions are there for an animator. It has materials of its own.
class Model : public Component, public Motions {
public:
    Model() = default;
    explicit Model(std::shared_ptr<const ModelFile> file) : file_(std::move(file)) {}

    const std::shared_ptr<const ModelFile>& file() const { return file_; }
    void setFile(std::shared_ptr<const ModelFile> file);

    // Of all that it shows, among canvases and the rest.
    int sortingOrder() const { return sortingOrder_; }
    void setSortingOrder(int order);
    // Whether its solid parts throw shadows.
    bool casts() const { return casts_; }
    void setCasts(bool casts);

    float motionLength(std::string_view motion) const override;
    void pose(std::string_view motion, float time, float share) override;

protected:
    void created() override {
        if (file_ && parts_.empty()) build();
    }

private:
    void build();
    const ModelFile::Motion* find(std::string_view motion) const;

    std::shared_ptr<const ModelFile> file_;
    std::vector<Ref<Node>> parts_;
    int sortingOrder_ = 0;
    bool casts_ = true;
};

}  // namespace engine
