# From the map's panel into a dungeon of awakening
== 001
wendle smile: 悪魔を[cus color=gold]覚醒[cus color=end]させる素材、<BR>どこで拾えるか知ってる？ | 你知道讓惡魔[cus color=gold]覺醒[cus color=end]的素材<BR>要去哪裡找嗎？
tap 0

== 002
note bottom: 「覚醒のダンジョン」をタップしましょう。 | 請點擊「覺醒迷宮」。
tap 1

== 003
focus 0
note low: 「[sys dungeon_name]」は、時間が来ると閉じます。 | 「[sys dungeon_name]」時間一到就會關閉。
focus 1
note low: 閉じているダンジョンも、待てば開きます。 | 關閉中的迷宮，等一段時間就會開放。
tap 2

== 004
focus 0
note low: 手に入る素材は、ここで確認できます。 | 可以在這裡確認能獲得的素材。
