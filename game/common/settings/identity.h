#pragma once

#include <string>

// Who the player is. Each server has accounts of its own, so a device can have one on each.
namespace Ashgrove::Common::Static {

inline constexpr int platform = 2;  // the kind of device, as the servers number it
inline std::string ServerID;        // of the present server; empty before its name is known
inline std::string accountSlot;     // which of a developer's accounts there is played; players have one

// Empty when the player has no account there.
std::string Account();
std::string UUID();        // of the device
std::string TransferID();  // names the account to another device

// Keeps a new account for good. One without an id or a device is none: then what is kept stays, and the answer is no.
bool SaveAccount(const std::string& account, const std::string& uuid, const std::string& transferId);
void ForgetAccount();
void SetTransferID(const std::string& transferId);

// Shown to the player again, so it lies in the device's keyring.
std::string TransferPassword();
void SetTransferPassword(const std::string& password);

// What the server is sent in place of the account and the password.
std::string GetSecureID(const std::string& account);
std::string GetPasswordDigest(const std::string& password);

}  // namespace Ashgrove::Common::Static
