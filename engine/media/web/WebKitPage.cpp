#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>
#include <wpe/webkit.h>

#include <algorithm>
#include <string_view>
#include <utility>

#include "engine/assets/Texture.h"
#include "engine/base/Owned.h"
#include "engine/media/WebPage.h"

// The browser engine behind WebPage, in a library of its own: the game starts faster and smaller without it. It shares
// no state with the rest of the engine.

namespace engine {
namespace {

template <class T>
using Shared = Owned<T, g_object_unref>;
using Text = Owned<char, g_free>;
using Address = Owned<GUri, g_uri_unref>;

Address parse(const char* address) { return Address(g_uri_parse(address, G_URI_FLAGS_NONE, nullptr)); }

std::string orEmpty(const char* text) { return text ? text : ""; }

class WebKitPage : public WebPage {
public:
    WebKitPage(int width, int height, const Settings& settings) : settings_(settings) {
        static const wpe_view_backend_exportable_fdo_client client{
            .export_buffer_resource = nullptr,
            .export_dmabuf_resource = nullptr,
            .export_shm_buffer =
                [](void* page, wpe_fdo_shm_exported_buffer* buffer) { static_cast<WebKitPage*>(page)->take(buffer); },
            ._wpe_reserved0 = nullptr,
            ._wpe_reserved1 = nullptr,
        };
        screen_ = wpe_view_backend_exportable_fdo_create(&client, this, points(width), points(height));
        backend_ = wpe_view_backend_exportable_fdo_get_view_backend(screen_);
        const auto destroy = [](void* screen) {
            wpe_view_backend_exportable_fdo_destroy(static_cast<wpe_view_backend_exportable_fdo*>(screen));
        };
        auto* viewBackend = webkit_web_view_backend_new(backend_, destroy, screen_);

        context_.reset(webkit_web_context_new_ephemeral());
        if (!settings.trustedCertificate.empty()) {
            const Shared<GTlsCertificate> certificate(
                g_tls_certificate_new_from_file(settings.trustedCertificate.c_str(), nullptr));
            if (certificate)
                webkit_web_context_allow_tls_certificate_for_host(context_.get(), certificate.get(),
                                                                  settings.trustedHost.c_str());
        }
        view_.reset(WEBKIT_WEB_VIEW(
            g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", viewBackend, "web-context", context_.get(), nullptr)));
        wpe_view_backend_dispatch_set_device_scale_factor(backend_, float(settings.pixelsPerPoint));
        WebKitColor none{0, 0, 0, 0};
        webkit_web_view_set_background_color(view_.get(), &none);

        listen("load-changed", [](WebKitWebView*, WebKitLoadEvent event, WebKitPage* page) {
            if (event == WEBKIT_LOAD_FINISHED) page->finish();
        });
        listen("load-failed", [](WebKitWebView*, WebKitLoadEvent, char*, GError* error, WebKitPage* page) {
            page->error_ = orEmpty(error->message);
            return gboolean(FALSE);  // "load-changed" follows
        });
        listen("load-failed-with-tls-errors",
               [](WebKitWebView*, char*, GTlsCertificate*, GTlsCertificateFlags, WebKitPage* page) {
                   page->error_ = "the server's certificate isn't trusted";
                   return gboolean(FALSE);
               });
        listen("close", [](WebKitWebView*, WebKitPage* page) {
            if (page->onClose) page->onClose();
        });
        listen("decide-policy", [](WebKitWebView*, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type,
                                   WebKitPage* page) { return gboolean(page->decide(decision, type)); });
    }

    ~WebKitPage() override {
        g_signal_handlers_disconnect_by_data(view_.get(), this);
        view_ = nullptr;  // with its screen
    }

    void load(const std::string& address) override {
        refused_ = !address.starts_with("https://");
        if (!refused_) webkit_web_view_load_uri(view_.get(), address.c_str());
    }
    void loadText(const std::string& html) override { webkit_web_view_load_html(view_.get(), html.c_str(), nullptr); }
    void stop() override { webkit_web_view_stop_loading(view_.get()); }
    void clearCache() override { webkit_web_context_clear_cache(context_.get()); }

    void resize(int width, int height) override {
        wpe_view_backend_dispatch_set_size(backend_, points(width), points(height));
    }

    void setCookie(const std::string& host, const std::string& name, const std::string& value) override {
        SoupCookie* cookie = soup_cookie_new(name.c_str(), value.c_str(), host.c_str(), "/", -1);
        soup_cookie_set_secure(cookie, TRUE);
        soup_cookie_set_http_only(cookie, TRUE);
        // The call may outlast the page, and needs the context until after its own end.
        const auto letGo = [](GObject*, GAsyncResult*, gpointer context) { g_idle_add_once(g_object_unref, context); };
        webkit_cookie_manager_add_cookie(webkit_web_context_get_cookie_manager(context_.get()), cookie, nullptr, letGo,
                                         g_object_ref(context_.get()));
        soup_cookie_free(cookie);
    }

    void touch(int finger, PointerInput::Phase phase, glm::vec2 position) override {
        using Phase = PointerInput::Phase;
        const auto type = phase == Phase::Down    ? wpe_input_touch_event_type_down
                          : phase == Phase::Moved ? wpe_input_touch_event_type_motion
                                                  : wpe_input_touch_event_type_up;
        const wpe_input_touch_event_raw point{type, now(), finger, int32_t(position.x), int32_t(position.y)};
        wpe_input_touch_event event{&point, 1, type, finger, now(), 0};
        wpe_view_backend_dispatch_touch_event(backend_, &event);
    }

    void scroll(glm::vec2 position, glm::vec2 pixels) override {
        const auto type =
            wpe_input_axis_event_type(wpe_input_axis_event_type_motion_smooth | wpe_input_axis_event_type_mask_2d);
        wpe_input_axis_2d_event event{{type, now(), int(position.x), int(position.y), 0, 0, 0}, pixels.x, pixels.y};
        wpe_view_backend_dispatch_axis_event(backend_, &event.base);
    }

    void step() override {
        while (g_main_context_iteration(nullptr, FALSE)) {
        }
        if (std::exchange(refused_, false) && onLoaded) onLoaded(false, "pages come over https only");
    }

    const std::shared_ptr<Texture>& picture() const override { return picture_; }

private:
    uint32_t points(int pixels) const { return uint32_t(pixels / settings_.pixelsPerPoint); }
    static uint32_t now() { return uint32_t(g_get_monotonic_time() / 1000); }

    template <class Handler>
    void listen(const char* signal, Handler handler) {
        g_signal_connect(view_.get(), signal, G_CALLBACK(+handler), this);
    }

    void finish() {
        const std::string error = std::exchange(error_, {});
        if (onLoaded) onLoaded(error.empty(), error);
    }

    // Pages and what they link to come over https; an address of the game's own scheme is a message.
    bool decide(WebKitPolicyDecision* decision, WebKitPolicyDecisionType type) {
        if (type == WEBKIT_POLICY_DECISION_TYPE_RESPONSE) return false;
        auto* action =
            webkit_navigation_policy_decision_get_navigation_action(WEBKIT_NAVIGATION_POLICY_DECISION(decision));
        const char* text = webkit_uri_request_get_uri(webkit_navigation_action_get_request(action));
        const Address address = parse(text);
        const std::string scheme = address ? g_uri_get_scheme(address.get()) : "";
        if (scheme == "https" || scheme == "about") return false;
        webkit_policy_decision_ignore(decision);
        if (scheme == settings_.messageScheme && onMessage) onMessage(message(text, *address));
        return true;
    }

    // "game://Gacha?id=3" and "game:Gacha?id=3" both have the path "Gacha".
    Message message(const char* text, GUri& address) const {
        Message message{text, g_uri_get_scheme(&address), "", {}, orEmpty(webkit_web_view_get_uri(view_.get()))};
        // A host loses its capitals when it is parsed, so the path is taken from the text.
        std::string_view rest(text);
        rest.remove_prefix(message.scheme.size() + 1);
        if (rest.starts_with("//")) rest.remove_prefix(2);
        rest = rest.substr(0, rest.find_first_of("?#"));
        const Text path(g_uri_unescape_segment(rest.data(), rest.data() + rest.size(), nullptr));
        message.path = orEmpty(path.get());
        if (const char* query = g_uri_get_query(&address)) {
            GUriParamsIter place;
            g_uri_params_iter_init(&place, query, -1, "&", G_URI_PARAMS_WWW_FORM);
            for (char *name, *value; g_uri_params_iter_next(&place, &name, &value, nullptr);) {
                const Text nameOwner(name), valueOwner(value);
                message.arguments[name] = value;
            }
        }
        return message;
    }

    // The page was drawn: blue, green, red, opacity, with the colours already multiplied by the opacity.
    void take(wpe_fdo_shm_exported_buffer* exported) {
        wl_shm_buffer* buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(exported);
        const int width = wl_shm_buffer_get_width(buffer), height = wl_shm_buffer_get_height(buffer);
        const int stride = wl_shm_buffer_get_stride(buffer);
        if (!picture_ || picture_->width() != width || picture_->height() != height)
            picture_ = std::make_shared<Texture>(width, height);
        uint8_t* target = picture_->change().data();
        wl_shm_buffer_begin_access(buffer);
        const auto* rows = static_cast<const uint8_t*>(wl_shm_buffer_get_data(buffer));
        for (int y = 0; y < height; ++y) {
            const uint8_t* source = rows + ptrdiff_t(y) * stride;
            for (int x = 0; x < width; ++x, source += 4, target += 4) {
                const int alpha = source[3];
                for (int i = 0; i < 3; ++i)
                    target[i] = alpha == 255 || alpha == 0 ? source[2 - i]
                                                           : uint8_t(std::min(255, source[2 - i] * 255 / alpha));
                target[3] = uint8_t(alpha);
            }
        }
        wl_shm_buffer_end_access(buffer);
        wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(screen_, exported);
        wpe_view_backend_exportable_fdo_dispatch_frame_complete(screen_);
    }

    Settings settings_;
    wpe_view_backend_exportable_fdo* screen_;
    wpe_view_backend* backend_;
    Shared<WebKitWebContext> context_;
    Shared<WebKitWebView> view_;
    std::string error_;
    bool refused_ = false;
    std::shared_ptr<Texture> picture_;
};

}  // namespace
}  // namespace engine

extern "C" engine::WebPage* openWebPage(int width, int height, const engine::WebPage::Settings& settings) {
    static const bool ready = wpe_loader_init("libWPEBackend-fdo-1.0.so.1") && wpe_fdo_initialize_shm();
    return ready ? new engine::WebKitPage(width, height, settings) : nullptr;
}
