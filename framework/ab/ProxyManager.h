#pragma once

#include <map>
#include <vector>

#include "framework/ab/LoadProxy.h"
#include "framework/ab/Loader.h"
#include "framework/common/Singleton.h"

namespace ZORNFW::Ab {

// Hands single assets to those who show them: each file is loaded once, however many ask for it, and its asset stays
// until nobody holds it any more.
class ProxyManager : public Common::Singleton<ProxyManager> {
public:
    float downloadTimeout = 4;
    int downloadRetryNum = 5;
    size_t unloadExecDataNum = 32;      // as many bundles may wait for their release
    size_t unloadDataNum = 16;          // and so many are released at once
    std::function<bool()> purgePolicy;  // whether to purge after a load was asked for

    // Calls the proxy's onLoaded: at once when the asset is here, otherwise when it has come; or its onFailed when it
    // can't be had. A proxy that isn't active is served when it is.
    static void Load(const std::string& file, const engine::Ref<LoadProxy>& proxy);
    // Drops the assets whose bundles are released and that nobody holds; with force, also those that somebody does.
    static void Purge(bool force);

protected:
    void OnSingletonAwake() override;
    void OnSingletonDestroy() override;

private:
    friend class LoadProxy;
    struct Wrap {
        Asset asset;
        std::vector<engine::Ref<LoadProxy>> proxies;  // the newest first
        bool isLoading = false;
    };

    static engine::Routine loadWhenActive(std::string file, engine::Ref<LoadProxy> proxy);
    void load(const std::string& file, const engine::Ref<LoadProxy>& proxy);
    void start(const std::string& file, Wrap& wrap);
    void finish(const Entry& data);
    void tell(std::string file, bool hasCome);
    void leave(LoadProxy& proxy);

    std::map<std::string, Wrap> bank_;
    engine::Ref<Loader> loader_;
    std::vector<Entry> unloadList_;
};

}  // namespace ZORNFW::Ab
