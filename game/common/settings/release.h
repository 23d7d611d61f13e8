#pragma once

#include <string_view>

// What a release sets for itself: where its servers are, and what client and server agree on. These values are for
// playing and testing on one machine; a release names a header with its own in the CMake option RELEASE_SETTINGS.
#ifdef RELEASE_SETTINGS
#include RELEASE_SETTINGS
#else
namespace Ashgrove::Common::Settings {

constexpr int localPort = 47110;

// The servers that tell the addresses of all others; "/socialsv/" comes behind them.
constexpr std::string_view rootJapanese = "https://localhost:47110", rootChinese = rootJapanese,
                           rootJapaneseDevelopment = rootJapanese, rootChineseDevelopment = rootJapanese;

// Signing of messages: the key before the login (12 characters), what fills up short keys (12), and the end (1).
constexpr std::string_view defaultEncryptKey = "local_key_01", signingFiller = "filler_text_", signingSuffix = "#";
// Salt of the secure id: 15 letters and digits.
constexpr std::string_view secureIdSalt = "LocalSalt000001";

constexpr std::string_view officialUrlJapanese = "https://localhost:47110/web/ja/official/",
                           officialUrlChinese = "https://localhost:47110/web/zh_hant/official/";

// Keys of outside services, for development and for the Japanese and the Chinese client: reminders from the server (40
// letters and digits), crash reports (a UUID); and for all of them where players come from (22 letters and digits).
constexpr std::string_view pushKey = "0000000000000000000000000000000000000000", pushKeyJapanese = pushKey,
                           pushKeyChinese = pushKey;
constexpr std::string_view crashReportKey = "00000000-0000-0000-0000-000000000000",
                           crashReportKeyJapanese = crashReportKey, crashReportKeyChinese = crashReportKey;
constexpr std::string_view attributionKey = "0000000000000000000000";
// The offer SDK's, which exists only on phones.
constexpr std::string_view offerConsumerKey = "", offerSecretKey = "", offerActionId = "";

}  // namespace Ashgrove::Common::Settings
#endif
