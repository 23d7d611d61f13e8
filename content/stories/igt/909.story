# From the quest list into the town
== 001
wendle smile: この先の悪魔は、ちょっと手ごわいよ。<BR>施設で[cus color=gold]強化[cus color=end]や[cus color=gold]合体[cus color=end]をしていこう！ | 前面的惡魔有點難纏喔。<BR>先到設施[cus color=gold]強化[cus color=end]或[cus color=gold]合體[cus color=end]吧！
leave
tap 0

== 002
note low: 「施設」をタップしましょう。 | 請點擊「設施」。
tap 0
