# The park: the missions of its bosses
== 001
page battle_mission: バトルミッション | 戰鬥任務
  text: エリアの最後のクエストには、ミッションがあります。条件を満たして勝つと、一度だけ特別な報酬をもらえます。 | 各區域的最後一關設有戰鬥任務。滿足條件並獲勝，就能獲得一次特別獎勵。
