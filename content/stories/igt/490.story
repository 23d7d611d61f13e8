# A hero's battle
== 001
page hero_trial: 英雄の試練 | 英雄的試煉
  text: 何度も立ち上がる強敵との戦いです。[cus color=gold]弱点[cus color=end]を突けるパーティで挑みましょう。 | 這是與一再站起的強敵之戰。請帶著能攻擊[cus color=gold]弱點[cus color=end]的隊伍挑戰。
