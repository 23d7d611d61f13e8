#pragma once

#include <string>

// What the directory of servers says when the client starts.
namespace Ashgrove::Common::Static {

inline std::string ServerRevision, ServerBranch;
inline std::string WebURL;    // the pages below lie there
inline std::string StoreURL;  // where the player gets the newest client

inline std::string NoticeURL() { return WebURL + "webinfo/"; }
inline std::string HelpURL() { return WebURL + "help/"; }
inline std::string CreditURL() { return WebURL + "credit/"; }
inline std::string RuleURL() { return WebURL + "rule/"; }
inline std::string CommerceURL() { return WebURL + "law/"; }
inline std::string SupportURL() { return WebURL + "support/"; }

}  // namespace Ashgrove::Common::Static
