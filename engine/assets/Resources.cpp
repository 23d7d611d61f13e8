/*
 * Asks mounted sources for files by name, the newest first, and makes shared sprites from them.
 * sprite() looks in `pictures`, then lets load() try the endings through read(), and keep() holds
 * the result for a while. Sources, pictures and their bookkeeping are shared by the whole program,
 * without locks.
 */
#include "engine/assets/Resources.h"

#include <deque>

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/assets/svg.h"
#include "engine/base/files.h"

namespace engine {
namespace {

std::vector<std::pair<int, Resources::Source>> sources;
int lastSource = 0;
std::filesystem::path contentFolder;

// Pictures by name, as long as somebody holds them; the last ones loaded are held here, so that a screen that is opened
// again needn't read them again.
std::unordered_map<std::string, std::weak_ptr<Sprite>> pictures;
std::deque<std::shared_ptr<Sprite>> lastLoaded;
constexpr size_t lastLoadedCount = 256, lastLoadedBytes = 48 << 20;

size_t bytes(const Sprite& sprite) { return sprite.texture->pixels().size(); }

void keep(const std::shared_ptr<Sprite>& sprite) {
    static size_t total = 0;
    // forgetPictures() empties the list without touching `total`, so the count starts over here.
    if (lastLoaded.empty()) total = 0;
    lastLoaded.push_back(sprite);
    total += bytes(*sprite);
    // Ends at the latest with an empty list: a picture above 48 MiB pushes out the others and then
    // itself. Dropped ones live on while somebody else holds them.
    while (lastLoaded.size() > lastLoadedCount || total > lastLoadedBytes) {
        total -= bytes(*lastLoaded.front());
        lastLoaded.pop_front();
    }
}

void forgetPictures() {
    pictures.clear();
    lastLoaded.clear();
}

std::shared_ptr<Sprite> load(const std::string& name) {
    // A file that can't be decoded counts as missing, and the next ending is tried.
    for (const char* ending : {".png", ".jpg"})
        if (const auto file = Resources::read(name + ending))
            if (const auto texture = Texture::decode(*file))
                return std::make_shared<Sprite>(Sprite{texture, {{0, 0}, {texture->width(), texture->height()}}});
    const auto file = Resources::read(name + ".svg");
    return file ? drawSvg(*file) : nullptr;
}

// Names come from data, the server's too, and must not lead out of the folder.
bool staysInside(std::string_view name) {
    // Compares whole parts: "ui/../x" is refused, "ui/a..b" is not.
    for (const auto& part : std::filesystem::path(name))
        if (part == "..") return false;
    // Joining a folder with an absolute path would drop the folder.
    return !name.starts_with('/');
}

}  // namespace

int Resources::mount(Source source) {
    // Numbers aren't given out again after unmount(), so an old one can't hit a newer source.
    sources.emplace_back(++lastSource, std::move(source));
    return lastSource;
}

int Resources::mountFolder(const std::string& folder, const std::string& prefix) {
    return mount([folder, prefix](std::string_view name) -> std::optional<std::string> {
        // With prefix "Prefabs/", the name "Prefabs/Common/dialog.xml" becomes "Common/dialog.xml"
        // in the folder.
        if (!name.starts_with(prefix) || !staysInside(name.substr(prefix.size()))) return {};
        return readFile(std::filesystem::path(folder) / name.substr(prefix.size()));
    });
}

std::vector<std::string> Resources::list(const std::string& folder) {
    std::vector<std::string> names;
    // Looks only in the folder given to mountContent(), not in other sources.
    for (const auto& file : filesIn(contentFolder / folder)) names.push_back(folder + '/' + file.filename().string());
    return names;
}

void Resources::mountContent(const std::string& folder) {
    contentFolder = folder;
    mountFolder(folder);
    mountFolder(folder + "/pictures");
    mountFolder(folder + "/templates", "Prefabs/");
}

void Resources::unmount(int source) {
    // A name may lead to another source afterwards, so remembered pictures have to be read anew.
    forgetPictures();
    std::erase_if(sources, [source](const auto& entry) { return entry.first == source; });
}

std::optional<std::string> Resources::read(std::string_view name) {
    for (size_t i = sources.size(); i-- > 0;)
        if (auto file = sources[i].second(name)) return file;
    return {};
}

std::shared_ptr<Sprite> Resources::sprite(std::string_view name) {
    // A missing picture leaves an empty entry, and the next call asks the sources again.
    auto& known = pictures[std::string(name)];
    auto sprite = known.lock();
    if (sprite) return sprite;
    sprite = load(std::string(name));
    if (!sprite) return {};
    known = sprite;
    keep(sprite);
    return sprite;
}

std::shared_ptr<Texture> Resources::texture(std::string_view name) {
    const auto sprite = Resources::sprite(name);
    return sprite ? sprite->texture : nullptr;
}

}  // namespace engine
