# The town: the harvest
== 001
wendle: この施設は、時間がたつと<BR>[cus color=gold]魔貨[cus color=end]がたまっていくんだ。 | 這座設施會隨著時間<BR>累積[cus color=gold]魔幣[cus color=end]喔。
tap 0

== 002
wendle smile: 回収できたね！　いっぱいになると<BR>止まっちゃうから、こまめに来よう。 | 回收成功！存滿之後就會停止生產，<BR>記得常來看看喔。
