# Awakening: choice, items, confirmation and result
== 001
lunetta smile: 素材がそろえば、悪魔の眠れる力を<BR>[cus color=gold]覚醒[cus color=end]させられます。 | 只要湊齊素材，就能讓惡魔<BR>沉睡的力量[cus color=gold]覺醒[cus color=end]。
focus 0
note top: 練習用の悪魔と素材を用意しました。この悪魔を選んでください。 | 已經準備好練習用的惡魔與素材。請選擇這隻惡魔。
tap 0

== 002
focus 0
note low: 必要な素材は、悪魔ごとに決まっています。 | 每隻惡魔所需的素材都不同。
tap 1

== 003
note top: 覚醒で得られる力と、使う素材を確かめてください。 | 請確認覺醒後獲得的力量與使用的素材。
tap 0

== 004
focus 0
note top: 覚醒すると、閉じていたスキルの枠が開きます。 | 覺醒後，封閉的技能欄位就會開啟。
focus 1
note top: 能力も上がりました。 | 能力也提升了。
tap 2
