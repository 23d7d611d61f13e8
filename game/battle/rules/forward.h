#pragma once

// What battles are made of, for headers that only name it.
namespace Ashgrove::Http::Battle {
struct SCDevilEnemy;
}
namespace Ashgrove::Http::Const {
struct SCConst;
}
namespace Ashgrove::Http::DevilSkill {
struct SCActive;
struct SCBD;
}  // namespace Ashgrove::Http::DevilSkill
namespace Ashgrove::Http::SummonerSkill {
struct SCBD;
}

namespace Ashgrove::Scenes::Battle {

class Action;
class GameManager;
class ModelDevil;
class ModelGroup;
class ModelSummoner;

using Skill = Http::DevilSkill::SCBD;  // of devils
using SummonerSkill = Http::SummonerSkill::SCBD;

}  // namespace Ashgrove::Scenes::Battle
