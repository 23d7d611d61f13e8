#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Sprite;
class Texture;

// Where templates, pictures, models and texts are read from by name ("Prefabs/Common/dialog.xml"): folders, archives
// and whatever else somebody mounts. The source mounted last is asked first.
class Resources {
public:
    using Source = std::function<std::optional<std::string>(std::string_view name)>;

    static int mount(Source source);
    // The files of a folder, as "prefix" + their path in it.
    static int mountFolder(const std::string& folder, const std::string& prefix = "");
    // A folder laid out like content/: pictures by their own names ("ui/panel"), templates below "Prefabs/", and the
    // rest.
    static void mountContent(const std::string& folder);
    static void unmount(int source);

    // The bytes of a resource; none when no source has it.
    static std::optional<std::string> read(std::string_view name);
    // The names of the files that lie right in a folder of the content ("texts/home.json"), in order.
    static std::vector<std::string> list(const std::string& folder);
    // Shared as long as somebody holds it; none when it is missing or no picture. The name has no ending: PNG, JPEG and
    // SVG are found.
    static std::shared_ptr<Texture> texture(std::string_view name);
    static std::shared_ptr<Sprite> sprite(std::string_view name);
};

}  // namespace engine
