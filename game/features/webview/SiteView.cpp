/*
 * Sets up the three tabs and opens one page of the site. A page must start with a folder's name
 * and pass isPageName; otherwise the first folder and its tab stand in, so that tab and page
 * agree.
 */
#include "game/features/webview/SiteView.h"

#include "framework/text/Manager.h"

namespace Ashgrove::Game::WebView {
namespace {

// The name of a page, and no way out of its folder. Browsers read "%2e" as a point, too.
bool isPageName(std::string_view page) {
    const auto isPlain = [](char c) { return uint8_t(c) > ' ' && c != 0x7f && c != '\\'; };
    const auto has = [&](const char* part) { return page.find(part) != page.npos; };
    return std::ranges::all_of(page, isPlain) && !has("..") && !has("%2e") && !has("%2E");
}

}  // namespace

void SiteView::Setup(const Site& site, const std::string& page) {
    Common::WebView::View::Setup();
    const auto& folders = site.folders;
    const auto tab = Common::UI::Tab::Create(Common::UI::Tab::Num::Three, trsTabRoot);
    for (int i = 0; i < int(folders.size()); ++i)
        tab->SetText(i, ZORNFW::Text::Manager::GetText(folders[size_t(i)].key));

    const auto folder = std::ranges::find_if(folders, [&](const Folder& one) { return page.starts_with(one.name); });
    const bool isKnown = folder != folders.end() && isPageName(page);
    tab->SetOn(isKnown ? int(folder - folders.begin()) : 0);
    PlayWebView(site.address + (isKnown ? page : folders[0].name));
    // Set after SetOn, so that this can't replace the page with its folder. It holds a copy of
    // site, as the caller's may be gone by then.
    tab->onChangeTab = [this, site](int chosen) { PlayWebView(site.address + site.folders[size_t(chosen)].name); };
}

}  // namespace Ashgrove::Game::WebView
