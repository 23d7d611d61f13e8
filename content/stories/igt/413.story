# Items
== 001
note: 仲間のHPが減ったら、[cus color=gold]アイテム[cus color=end]の出番。<BR>メニューを開いてみよう。 | 夥伴的HP減少時，就輪到[cus color=gold]道具[cus color=end]登場。打開選單看看吧。
tap 0

== 002
focus 0
note top: ここから使えるよ。使ったあとも、同じ悪魔が続けて行動できるんだ。 | 從這裡就能使用。用完之後，同一隻惡魔還能繼續行動。
