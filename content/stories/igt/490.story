# A hero's battle
== 001
page hero_trial: 英雄の試練 | 英雄試煉
  text: 伝説の英雄は、1ターンに2回以上動く強敵です。[cus color=gold]弱点[cus color=end]を突けるパーティで挑みましょう。 | 傳說中的英雄是每回合能行動2次以上的強敵。請帶著能攻擊[cus color=gold]弱點[cus color=end]的隊伍挑戰。
