# A physical hit came to nothing
== 001
focus turns
note: [cus color=gold]物理[cus color=end]が効かない敵もいるんだ。魔法のスキルか、パスを使おう。 | 也有[cus color=gold]物理[cus color=end]不管用的敵人。改用魔法技能或跳過吧。
note: 効かない攻撃は、行動回数を余計に減らしてしまうよ。 | 不管用的攻擊，會多扣掉行動次數喔。
