# Evolving: from the altar to choice, confirmation and result
== 001
lunetta smile: レベルが最大になった悪魔は、<BR>[cus color=gold]進化[cus color=end]でさらに強くなれます。 | 等級達到上限的惡魔，<BR>可以透過[cus color=gold]進化[cus color=end]變得更強。
tap 0

== 002
note top: 練習用の悪魔を用意しました。レベルが最大の悪魔を選びます。 | 已經準備好練習用的惡魔。請選擇等級達到上限的惡魔。
tap 0
focus 2
note low: 進化すると★がひとつ増え、レベルは1に戻ります。 | 進化後會增加一顆★，等級則回到1。
unfocus
note top: 素材には、[cus color=gold]同じレアリティ[cus color=end]の悪魔が★の数だけ必要です。 | 素材需要與★數量相同的[cus color=gold]同稀有度[cus color=end]惡魔。
tap 1
tap 3

== 003
note top: 素材にした悪魔は失われます。今回は魔貨はかかりません。 | 作為素材的惡魔將會消失。這次不需要魔幣。
tap 0

== 004
note top: 進化しました。レベルの上限が上がったので、また強化できます。 | 進化完成。等級上限提升了，可以再次強化。
tap 0
