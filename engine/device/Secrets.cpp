#include "engine/device/Secrets.h"

#include <libsecret/secret.h>

#include <cerrno>

#include "engine/base/Owned.h"
#include "engine/base/log.h"

namespace engine {
namespace {

const SecretSchema& schema() {
    static const SecretSchema schema = [] {
        SecretSchema schema{};
        schema.name = program_invocation_short_name;
        schema.attributes[0] = {"key", SECRET_SCHEMA_ATTRIBUTE_STRING};
        return schema;
    }();
    return schema;
}

// True when there is a keyring and it did what it was asked.
bool worked(GError* error) {
    const Owned<GError, g_error_free> owned(error);
    if (error) logWarning("no keyring: " + std::string(error->message));
    return !error;
}

}  // namespace

std::string Secrets::text(const std::string& key) {
    if (const auto found = withoutKeyring_.find(key); found != withoutKeyring_.end()) return found->second;
    GError* error = nullptr;
    const Owned<char, secret_password_free> text(
        secret_password_lookup_sync(&schema(), nullptr, &error, "key", key.c_str(), nullptr));
    return worked(error) && text ? text.get() : "";
}

void Secrets::set(const std::string& key, const std::string& text) {
    GError* error = nullptr;
    if (text.empty())
        secret_password_clear_sync(&schema(), nullptr, &error, "key", key.c_str(), nullptr);
    else
        secret_password_store_sync(&schema(), SECRET_COLLECTION_DEFAULT, key.c_str(), text.c_str(), nullptr, &error,
                                   "key", key.c_str(), nullptr);
    if (worked(error))
        withoutKeyring_.erase(key);
    else
        withoutKeyring_[key] = text;
}

}  // namespace engine
