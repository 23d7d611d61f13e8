#include "framework/vavozura/messages.h"

#include "framework/http/replies.h"

namespace ZORNFW::Http {

template std::shared_ptr<Response> readReply<VavoZura::RegistTolvaneIdResponse>(std::string_view);
template std::shared_ptr<Response> readReply<VavoZura::QuarvelInviteResponse>(std::string_view);
template std::shared_ptr<Response> readReply<VavoZura::RewardResponse>(std::string_view);

}  // namespace ZORNFW::Http
