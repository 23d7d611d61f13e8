# From the quest list to the fusion
== 001
wendle smile: 仲間が増えてきたね。<BR>[cus color=gold]合体[cus color=end]させて、もっと強い悪魔を呼ぼう！ | 夥伴變多了呢。<BR>用[cus color=gold]合體[cus color=end]召來更強的惡魔吧！
tap 0

== 002
note low: 「施設」をタップしましょう。 | 請點擊「設施」。
tap 0

== 003
focus 0
note top: 悪魔の合体は、この館で行います。 | 惡魔的合體在這座館裡進行。
tap 0
