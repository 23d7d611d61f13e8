# From a special dungeon back to the categories, and into the secret one
== 001
wendle smile: さっそく、[cus color=gold]隠しダンジョン[cus color=end]に<BR>行ってみよう！ | 我們馬上去[cus color=gold]隱藏迷宮[cus color=end]看看吧！
tap 0

== 002
note low: ダンジョンの種類を選ぶ画面に戻りましょう。 | 請回到選擇迷宮種類的畫面。
tap 0

== 003
note top: 「隠しダンジョン」をタップしましょう。 | 請點擊「隱藏迷宮」。
tap 0

== 004
note low: 入口が開いているのは、残り時間のあいだだけです。 | 入口只在剩餘時間內開放。
tap 0

== 005
note low: 今回は、助っ人なしで進みましょう。 | 這次就不帶幫手前進吧。
tap 0

== 006
focus 0
note low: 準備ができたら、出発しましょう。 | 準備好就出發吧。
