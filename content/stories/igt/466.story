# The arena's rankings
== 001
note: 今シーズンの順位だよ。強い人の編成を参考にしよう。 | 這是本賽季的排名，參考高手的編成吧。
focus 0
note: [cus color=gold]歴代王者[cus color=end]のパーティも見られるよ。 | 也能查看[cus color=gold]歷代冠軍[cus color=end]的隊伍喔。
