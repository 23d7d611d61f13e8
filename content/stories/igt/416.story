# MP
== 001
focus 0
note: [cus color=gold]MP[cus color=end]は、その悪魔の番が来るたびに<BR>少し回復するよ。 | 每當輪到那隻惡魔，[cus color=gold]MP[cus color=end]就會恢復一些。
focus 1
note: スキルに必要な量はここ。足りないときは、攻撃やパスでためよう。 | 技能需要的量寫在這裡。不夠的時候，就用攻擊或跳過來累積吧。
