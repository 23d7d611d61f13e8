#include "framework/ab/ProxyManager.h"

#include "engine/base/log.h"
#include "framework/ab/Manager.h"

namespace ZORNFW::Ab {

namespace {

void tellFailure(std::vector<engine::Ref<LoadProxy>> waiting) {
    for (const auto& proxy : waiting)
        if (proxy && proxy->onFailed) proxy->onFailed();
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

void ProxyManager::Load(const std::string& file, const engine::Ref<LoadProxy>& proxy) {
    const auto manager = Instance();
    if (proxy->node().isActive())
        manager->load(file, proxy);
    else
        manager->run(loadWhenActive(file, proxy));
}

engine::Routine ProxyManager::loadWhenActive(std::string file, engine::Ref<LoadProxy> proxy) {
    while (proxy && !proxy->node().isActive()) co_await engine::nextFrame;
    if (proxy) Instance()->load(file, proxy);
}

void ProxyManager::load(const std::string& file, const engine::Ref<LoadProxy>& proxy) {
    leave(*proxy);
    Wrap& wrap = bank_[file];
    wrap.proxies.insert(wrap.proxies.begin(), proxy);
    proxy->file_ = file;
    if (wrap.asset) {
        if (proxy->onLoaded) proxy->onLoaded(wrap.asset, *proxy);
        return;
    }
    if (!wrap.isLoading) start(file, wrap);
    if (purgePolicy && purgePolicy()) Purge(false);
}

void ProxyManager::start(const std::string& file, Wrap& wrap) {
    const Entry data = Manager::GetData(file);
    if (!data) {
        engine::logError("the bundle server has no " + file);
        return tellFailure(wrap.proxies);
    }
    if (unloadList_.size() >= unloadExecDataNum) {
        const auto end = unloadList_.begin() + ptrdiff_t(std::min(unloadDataNum, unloadList_.size()));
        Manager::Unload(std::vector<Entry>(unloadList_.begin(), end));
        unloadList_.erase(unloadList_.begin(), end);
    }
    wrap.isLoading = true;
    loader_->Request(
        data, [this](const Entry& loaded) { finish(loaded); }, false);
}

void ProxyManager::finish(const Entry& data) {
    unloadList_.push_back(data);  // the request counts, whatever came of it
    Wrap& wrap = bank_[data->name];
    wrap.isLoading = false;
    if (!data->IsLoaded()) return tellFailure(wrap.proxies);  // asking again tries again
    wrap.asset = Manager::LoadAsset(*data);
    const auto waiting = wrap.proxies;
    for (const Asset asset = wrap.asset; const auto& proxy : waiting)
        if (proxy && proxy->onLoaded) proxy->onLoaded(asset, *proxy);
}

void ProxyManager::leave(LoadProxy& proxy) {
    const auto found = bank_.find(std::exchange(proxy.file_, {}));
    if (found != bank_.end()) std::erase(found->second.proxies, engine::Ref<LoadProxy>(&proxy));
}

void ProxyManager::Purge(bool force) {
    std::erase_if(Instance()->bank_, [force](const auto& entry) {
        const auto& [file, wrap] = entry;
        const Entry data = Manager::GetData(file);
        return wrap.asset && (force || wrap.proxies.empty()) && data && data->refcount < 1;
    });
}

}  // namespace ZORNFW::Ab
