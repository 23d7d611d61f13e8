/*
 * Keeps the player's identity for each server and account slot. Every value lies under ServerID,
 * accountSlot and a suffix, so a change of either global turns all of these functions to another
 * account. The ids lie in the preferences, the transfer password in the device's secrets.
 */
#include "game/common/settings/identity.h"

#include "engine/base/digest.h"
#include "engine/device/Preferences.h"
#include "engine/device/Secrets.h"
#include "game/common/settings/release.h"

namespace Ashgrove::Common::Static {

namespace {

std::string keyOf(const char* what) { return ServerID + accountSlot + what; }
std::string stored(const char* what) { return engine::Preferences::current().text(keyOf(what)); }
void store(const char* what, const std::string& value) { engine::Preferences::current().set(keyOf(what), value); }

// 'a' to 'f' come after the figures in ASCII, so one comparison is enough: "3f" becomes "3F".
std::string upperCaseMd5(const std::string& text) {
    std::string digits = engine::hex(engine::md5(text));
    for (char& digit : digits)
        if (digit >= 'a') digit = char(digit - 'a' + 'A');
    return digits;
}

}  // namespace

std::string Account() { return stored("-Account"); }
std::string UUID() { return stored("-Uuid"); }
std::string TransferID() { return stored("-TransferID"); }

bool SaveAccount(const std::string& account, const std::string& uuid, const std::string& transferId) {
    if (account.empty() || uuid.empty()) return false;
    // Compared before the new UUID is stored; afterwards the two would be equal and the old
    // password would stay.
    if (uuid != UUID()) SetTransferPassword("");  // a move ends it on the server, too
    store("-Account", account);
    store("-Uuid", uuid);
    store("-TransferID", transferId);
    engine::Preferences::current().save();
    return true;
}

// The UUID stays, so a later SaveAccount with the same one keeps the transfer password.
void ForgetAccount() { store("-Account", ""); }

void SetTransferID(const std::string& transferId) { store("-TransferID", transferId); }

std::string TransferPassword() {
    const std::string plain = stored("-TransferPassword");
    // Moves a password found in the preferences to the secrets and removes it here, so the next
    // call finds none to move.
    if (!plain.empty()) SetTransferPassword(plain);
    return engine::Secrets::current().text(keyOf("-TransferPassword"));
}
void SetTransferPassword(const std::string& password) {
    const std::string key = keyOf("-TransferPassword");
    // Written before the copy in the preferences goes, so that a stop in between doesn't lose the
    // password.
    engine::Secrets::current().set(key, password);
    engine::Preferences::current().remove(key);  // where earlier clients kept it, in the clear
    engine::Preferences::current().save();
}

std::string GetSecureID(const std::string& account) {
    // The account goes in twice, then the salt: "ab" is hashed as "abab" and the salt behind it.
    return upperCaseMd5(account + account + std::string(Settings::secureIdSalt));
}
std::string GetPasswordDigest(const std::string& password) { return upperCaseMd5(password); }

}  // namespace Ashgrove::Common::Static
