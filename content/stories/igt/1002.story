# The tutorial dungeon: its points, and the first battle
== 001
event TUT_START TUT_02
focus 0
note: 1歩進むごとにDPを1使います。DPがなくなると先へ進めません。 | 每走1步會消耗1點DP。DP用完就無法繼續前進。
unfocus
event TUT_END TUT_02
event TUT_START TUT_03
wendle surprised: 気をつけて、悪魔が来るよ！ | 小心，惡魔來了！
event TUT_END TUT_03

== C
note: ダンジョンでは、戦闘で減ったHPが次の戦闘に持ち越されます。 | 在迷宮中，戰鬥中減少的HP會延續到下一場戰鬥。
