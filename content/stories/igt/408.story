# Choosing the target
== 001
focus 0
note low: 輪がついているのが、今狙っている敵だよ。 | 有圓環標記的，就是目前的目標。
unfocus
note low: ほかの敵を[cus color=gold]タップ[cus color=end]すると、狙いを変えられるよ。 | [cus color=gold]點擊[cus color=end]其他敵人就能更換目標。
tap 1
