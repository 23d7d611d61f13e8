# Pieces of devils, and what they are good for
== 001
miravel: あら、[cus color=gold]悪魔のかけら[cus color=end]を<BR>持っているのね。 | 哎呀，你帶著<BR>[cus color=gold]惡魔的碎片[cus color=end]呢。
tap 0

== 002
note bottom: かけらを集めると、その悪魔と[cus color=gold]交換[cus color=end]できます。 | 收集碎片後，就能[cus color=gold]兌換[cus color=end]該惡魔。
note bottom: いらないかけらは、[cus color=gold]売却[cus color=end]して魔貨にできます。 | 不需要的碎片可以[cus color=gold]出售[cus color=end]換成魔幣。
