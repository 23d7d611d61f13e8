# From the quest list into the town
== 001
wendle smile: この先の悪魔は、ちょっと手ごわいよ。<BR>[cus color=gold]施設[cus color=end]で準備をしていこう！ | 前面的惡魔有點難纏喔。<BR>先到[cus color=gold]設施[cus color=end]做好準備吧！
tap 0

== 002
note low: 「施設」をタップしましょう。 | 請點擊「設施」。
tap 0
