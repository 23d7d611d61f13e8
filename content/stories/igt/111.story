# The item list explains its tabs.
== 001
focus 0
note: APの回復薬などは、[cus color=gold]消費[cus color=end]から使えます。 | AP恢復藥等道具可以在[cus color=gold]消耗[cus color=end]中使用。
focus 1
note: [cus color=gold]バトル[cus color=end]には戦闘で使うアイテムが並びます。<BR>宝石はここで売ることもできます。 | [cus color=gold]戰鬥[cus color=end]中是戰鬥時使用的道具。<BR>寶石也可以在這裡出售。
focus 2
note: [cus color=gold]ソウル[cus color=end]を同じ悪魔に与えると、<BR>スキルポイントが増えます。 | 將[cus color=gold]靈魂[cus color=end]給予同種惡魔，<BR>可以增加技能點數。
focus 3
note: [cus color=gold]素材[cus color=end]は悪魔の育成や召喚に使います。 | [cus color=gold]素材[cus color=end]可用於培育與召喚惡魔。
focus 4
note: 持っている通貨は[cus color=gold]資源[cus color=end]で確認できます。 | 持有的貨幣可以在[cus color=gold]資源[cus color=end]中確認。
