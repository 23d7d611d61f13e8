/*
 * Serves many proxies from one bank of assets, keyed by file name. Load takes a proxy off its
 * former file and puts it on the new one, waiting first if its node isn't active; start requests a
 * file that isn't here, and finish stores the asset and tells the proxies. Each request leaves a
 * count on its bundle, which unloadList_ remembers until start gives it back in batches. Purge can
 * drop an asset only after that.
 */
#include "framework/ab/ProxyManager.h"

#include "engine/base/log.h"
#include "engine/world/World.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Ab {

namespace {

// A handler's own failure is no matter of those who wait for the same file. It may also set itself anew.
template <class Handler, class... Arguments>
void call(const LoadProxy& proxy, Handler handler, Arguments&... arguments) {
    engine::World::current().guard(proxy, "handler of a file", [&] {
        if (handler) handler(arguments...);
    });
}

}  // namespace

void LoadProxy::destroyed() {
    if (const auto manager = ProxyManager::Instance()) manager->leave(*this);
}

void ProxyManager::OnSingletonAwake() {
    loader_ = Loader::Create(&node(), downloadTimeout, downloadRetryNum);
    loader_->onError = [](const std::string& url, const Entry&, const std::exception& error) {
        engine::logWarning(url + ": " + error.what());
    };
}

void ProxyManager::OnSingletonDestroy() {
    Manager::Unload(std::exchange(unloadList_, {}));
    bank_.clear();
}

// Leaving first means that a proxy belongs to one file at most and that an older wait is stopped.
// The new wait is kept in the proxy so that leave can stop it.
void ProxyManager::Load(const std::string& file, const engine::Ref<LoadProxy>& proxy) {
    const auto manager = Instance();
    manager->leave(*proxy);
    if (proxy->node().isActive())
        manager->load(file, proxy);
    else
        proxy->waiting_ = manager->run(loadWhenActive(file, proxy));
}

// Goes on to load and not to Load, whose leave would stop this very routine. The wait ends without
// a request if the proxy is destroyed.
engine::Routine ProxyManager::loadWhenActive(std::string file, engine::Ref<LoadProxy> proxy) {
    while (proxy && !proxy->node().isActive()) co_await engine::nextFrame;
    if (proxy) Instance()->load(file, proxy);
}

void ProxyManager::load(const std::string& file, const engine::Ref<LoadProxy>& proxy) {
    Wrap& wrap = bank_[file];
    wrap.proxies.insert(wrap.proxies.begin(), proxy);
    proxy->file_ = file;
    // The handler gets a copy, since it may change the bank while it runs.
    if (const Asset asset = wrap.asset) return call(*proxy, proxy->onLoaded, asset, *proxy);
    if (!wrap.isLoading) start(file, wrap);
    if (purgePolicy && purgePolicy()) Purge(false);
}

void ProxyManager::start(const std::string& file, Wrap& wrap) {
    const Entry data = Manager::GetData(file);
    if (!data) {
        engine::logError("the bundle server has no " + file);
        return tell(file, false);
    }
    // With 32 and 16, the oldest 16 bundles are released once 32 wait, and the next release comes
    // after 16 more requests have finished. The smaller of the two numbers is taken in case the
    // batch is set larger than the list.
    if (unloadList_.size() >= unloadExecDataNum) {
        const auto end = unloadList_.begin() + ptrdiff_t(std::min(unloadDataNum, unloadList_.size()));
        Manager::Unload(std::vector<Entry>(unloadList_.begin(), end));
        unloadList_.erase(unloadList_.begin(), end);
    }
    // Set before the request, so that a callback during it would have the last word.
    wrap.isLoading = true;
    loader_->Request(
        data, [this](const Entry& loaded) { finish(loaded); }, false);
}

void ProxyManager::finish(const Entry& data) {
    unloadList_.push_back(data);  // the request counts, whatever came of it
    Wrap& wrap = bank_[data->name];
    // Cleared before the proxies are told, so that a handler that asks for the file again after a
    // failure starts a new request.
    wrap.isLoading = false;
    const bool hasCome = data->IsLoaded();
    if (hasCome) wrap.asset = Manager::LoadAsset(*data);
    tell(data->name, hasCome);  // asking again tries again
}

// Each of them may ask for another file meanwhile.
void ProxyManager::tell(std::string file, bool hasCome) {
    // Works on a copy, because a handler may call Load and so change the list being walked. The
    // test below skips proxies that an earlier handler destroyed or moved to another file.
    const Wrap wrap = bank_[file];
    for (const auto& proxy : wrap.proxies) {
        if (!proxy || proxy->file_ != file) continue;
        hasCome ? call(*proxy, proxy->onLoaded, wrap.asset, *proxy) : call(*proxy, proxy->onFailed);
    }
}

void ProxyManager::leave(LoadProxy& proxy) {
    proxy.waiting_.stop();
    const auto found = bank_.find(std::exchange(proxy.file_, {}));
    if (found != bank_.end()) std::erase(found->second.proxies, engine::Ref<LoadProxy>(&proxy));
}

// A bundle still waiting in unloadList_ has a count above 0, so its asset stays even with force.
// Entries without an asset stay too, as finish needs the proxies listed in them.
void ProxyManager::Purge(bool force) {
    std::erase_if(Instance()->bank_, [force](const auto& entry) {
        const auto& [file, wrap] = entry;
        const Entry data = Manager::GetData(file);
        return wrap.asset && (force || wrap.proxies.empty()) && data && data->refcount < 1;
    });
}

}  // namespace ZORNFW::Ab
