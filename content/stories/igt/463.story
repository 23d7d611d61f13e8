# The arena's opponents
== 001
focus 0
note low: 勝ってポイントをためるとランクが上がり、[cus color=gold]シーズン報酬[cus color=end]が豪華になるよ。 | 獲勝累積積分就能提升階級，[cus color=gold]賽季獎勵[cus color=end]也會更豐厚。
focus 1
note low: 1日に[cus color=gold]3勝[cus color=end]と[cus color=gold]7勝[cus color=end]すると、ボーナスがもらえるよ。 | 一天內達成[cus color=gold]3勝[cus color=end]與[cus color=gold]7勝[cus color=end]可獲得獎勵。
focus 2
note: 手ごわい相手ばかりなら、ここで入れ替えよう。 | 如果對手都太強，就在這裡更換吧。
