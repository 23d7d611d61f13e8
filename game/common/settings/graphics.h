#pragma once

namespace Ashgrove::Common::Context {

// How much the screens show. The player's choice, as far as the device allows it.
enum class GraphicsQualityLevel { Low, Normal, High };
GraphicsQualityLevel GraphicsQuality();
void SetGraphicsQuality(GraphicsQualityLevel level);
void SetGraphicsQualityMax(GraphicsQualityLevel level);

}  // namespace Ashgrove::Common::Context
