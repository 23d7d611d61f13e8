#include "framework/http/Connection.h"

#include "engine/base/digest.h"
#include "framework/http/signing.h"

namespace ZORNFW::Http {

namespace {

std::string urlEscaped(std::string_view text) {
    constexpr std::string_view marks = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";
    std::string escaped;
    for (const char character : text) {
        if (character == ' ')
            escaped += '+';
        else if (uint8_t(character) < 0x20 || uint8_t(character) > 0x7E || marks.find(character) != marks.npos)
            escaped += '%' + engine::hex({&character, 1});
        else
            escaped += character;
    }
    return escaped;
}

}  // namespace

void Connection::AddField(std::string_view name, std::string_view data) {
    if (!fields_.empty()) fields_ += '&';
    fields_ += urlEscaped(name) + '=' + urlEscaped(data);
}

void Connection::Request(std::string url) {
    if (url.starts_with("http:")) url.replace(0, 5, "https:");
    std::string form = fields_;
    if (!form.empty() && !EncryptKey.empty()) form = "param=" + Encrypt(form, EncryptKey);
    if (!IsPostMethod && !form.empty()) url += '?' + std::exchange(form, {});
    exchange_.emplace(engine::HttpExchange::Question{.url = std::move(url),
                                                     .userAgent = UserAgent,
                                                     .post = IsPostMethod && !form.empty(),
                                                     .form = std::move(form),
                                                     .acceptGzip = true});
}

}  // namespace ZORNFW::Http
