# Changing devils and parties before a battle
== 001
wendle: 出撃の前にも、パーティを整えられるよ。 | 出擊之前也可以調整隊伍喔。
note top: 3つめの枠をタップしましょう。 | 請點擊第3個欄位。
tap 0

== 002
focus 0
note low: この悪魔をパーティに入れましょう。 | 把這隻惡魔放進隊伍吧。
tap 0

== 003
note top: パーティごと入れ替えることもできます。 | 也可以更換整支隊伍。
tap 0

== 004
note bottom: 2つめのパーティを選びましょう。 | 請選擇第2支隊伍。
tap 0

== 005
wendle smile: 準備はばっちり！さあ、出撃だ！ | 準備萬全！來，出擊吧！
tap 0
