# Taking a helper along
== 001
wendle smile: ほかの召喚士の悪魔を、助っ人として借りられるよ。 | 可以借用其他召喚師的惡魔當幫手喔。
leave
note low: いちばん上の助っ人を選びましょう。 | 請選擇最上方的幫手。
tap 0

== 002
focus 0
note bottom: 助っ人はいっしょに戦ってくれます。ほかの召喚士なら、名声ももらえます。 | 幫手會一起加入戰鬥。帶上其他召喚師的幫手，還能獲得名聲。
unfocus
