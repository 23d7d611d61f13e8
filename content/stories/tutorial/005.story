# The first battle: skills
wendle surprised: 新手が来たよ！今度は[cus color=gold]スキル[cus color=end]を使ってみよう。 | 又有敵人來了！這次來試試[cus color=gold]技能[cus color=end]吧。
note: スキルはMPやHPを使うぶん、攻撃より強力なんだ。 | 技能會消耗MP或HP，不過比攻擊更強力。
tap 2
