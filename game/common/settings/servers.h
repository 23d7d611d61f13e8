#pragma once

#include <string>

// What the servers say at the start of a session, until the client is closed.
namespace Ashgrove::Common::Static {

// From the directory of servers
inline std::string ServerRevision, ServerBranch;
inline std::string WebURL;    // the pages below lie there
inline std::string StoreURL;  // where the player gets the newest client

inline std::string NoticeURL() { return WebURL + "webinfo/"; }
inline std::string HelpURL() { return WebURL + "help/"; }
inline std::string CreditURL() { return WebURL + "credit/"; }
inline std::string RuleURL() { return WebURL + "rule/"; }
inline std::string CommerceURL() { return WebURL + "law/"; }
inline std::string SupportURL() { return WebURL + "support/"; }

// From the login
inline int UserID = 0;
inline std::string TutorialPrefix;  // the first stories are called this and "001", "002" and so on

// From the reward campaign; the home screen shows it once.
inline std::string QuarvelRewardMessage;
inline bool HasNewQuarvelRewardMessage = false;

}  // namespace Ashgrove::Common::Static
