# Fame: from the town to the headquarters, the ranks and the exchange
== 001
wendle smile: [cus color=gold]名声[cus color=end]がたまってきたね！<BR>協会本部に報告しよう。 | [cus color=gold]名聲[cus color=end]累積不少了呢！<BR>去協會本部報告吧。
tap 0

== 002
graveward: ご活躍は伺っています。<BR>あなたの[cus color=gold]ランク[cus color=end]を上げましょう。 | 你的事蹟我聽說了。<BR>就讓我提升你的[cus color=gold]階級[cus color=end]吧。
tap 0

== 003
note bottom: 名声が足りていれば昇格できます。昇格しても名声は減りません。 | 名聲足夠就能晉升。晉升不會消耗名聲。
tap 1

== 004
note bottom: ランクが上がりました。本部に戻りましょう。 | 階級提升了。回到本部吧。
tap 1

== 005
graveward: 名声は、品物と[cus color=gold]交換[cus color=end]することもできます。 | 名聲也能用來[cus color=gold]交換[cus color=end]物品。
tap 0

== 006
note: 交換できる回数が決まっている品物は、期間が過ぎるとまた交換できます。 | 有次數限制的物品，過了期間就能再次交換。
tap 0

== 007
graveward: ためるも使うも、あなたしだいです。 | 要存要用，全看你自己。
