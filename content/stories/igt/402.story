# The dungeons of magatama
== 001
wendle smile: ここでは[cus color=gold]勾玉[cus color=end]が見つかるよ。<BR>同じシリーズをそろえると、もっと強いんだ！ | 這裡可以找到[cus color=gold]勾玉[cus color=end]喔。<BR>湊齊同一個系列會更強！
tap 0

== 002
focus 0
note low: 手に入る勾玉のシリーズと、その効果を確認できます。 | 可以確認能獲得的勾玉系列與效果。
