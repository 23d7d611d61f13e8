/*
 * Registers the component types of the battle's HUD with the catalogue it is given, by type and in
 * groups. Panel is listed beside the views derived from it, since Gauge and GameOverView also hold
 * parts simply as Panel. FlipImage, the base of AilmentView, is abstract and has no entry, and
 * PlayerInfo is a plain struct that others can hold as a field, not a component.
 */
#include "game/battle/hud/View.h"
#include "game/battle/hud/assist/views.h"
#include "game/battle/hud/parts/BackTouchEventHandler.h"
#include "game/battle/hud/parts/FilmedFigure.h"
#include "game/battle/hud/parts/GameOverView.h"
#include "game/battle/hud/parts/StageBlur.h"
#include "game/battle/hud/talk/TalkView.h"
#include "game/common/scene/Catalogue.h"

namespace Ashgrove::Scenes::Battle::UI {

void list(Catalogue& all) {
    all.components<View, RefusedEviction, Panel, Gauge, AilmentView, Banner, StageBlur, ActionView, BattleInfo,
                   BattleInfoItem, BuffView>();
    all.components<StatusView, StatusItemView, CommandView, SkillItemView, MenuView, SystemBar, SituationView>();
    all.components<FieldView, PressturnView, AnalyzeView, HitPopup, EnemyGaugeItemView, BattleSimpleInfo>();
    all.components<BuffElementView, BuffStatusItemView, SecretEnemyCountView, MPPopView, BackTouchEventHandler,
                   FilmedFigure, GameOverView, MPEffectTips>();
    all.components<PressturnItemView, AttrResistItemView, BattleSimpleGauge>();
    all.components<Speech, BattleTalkButton, TalkView, TalkItemView, SendView, SkillPanelView, AssistThankView,
                   SupporterView, SupportersView>();
}

}  // namespace Ashgrove::Scenes::Battle::UI
