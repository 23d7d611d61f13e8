# From the quest list to the altar of growth
== 001
wendle smile: 塔の悪魔は、今までとは格がちがうよ。<BR>先に仲間を[cus color=gold]強化[cus color=end]しておこう！ | 塔裡的惡魔和之前的完全不同級。<BR>先把夥伴[cus color=gold]強化[cus color=end]一下吧！
tap 0

== 002
note low: 「施設」をタップしましょう。 | 請點擊「設施」。
tap 0

== 003
note top: 祭壇に入って、[cus color=gold]強化[cus color=end]を選びましょう。 | 進入祭壇，選擇[cus color=gold]強化[cus color=end]吧。
tap 0
