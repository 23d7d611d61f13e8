# The arena's log
== 001
note: きみの防衛パーティが戦った記録だよ。守りきると[cus color=gold]戦果[cus color=end]がもらえて、負けた相手には一度だけ[cus color=gold]リベンジ[cus color=end]できるんだ。 | 這是你的防衛隊伍的戰鬥紀錄。守住就能得到[cus color=gold]戰果[cus color=end]，對打敗你的人可以[cus color=gold]復仇[cus color=end]一次。
note: 誰が守るかは、[cus color=gold]防衛編成[cus color=end]で決められるよ。 | 由誰來防守，可以在[cus color=gold]防衛編成[cus color=end]決定喔。
