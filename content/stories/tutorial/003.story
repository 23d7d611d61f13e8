# The first battle: the first command. 0 icons, 1 attack, 2 a skill, 3 the last hit, 4 analysis, 5 the party
wendle smile: 大丈夫、戦うのはきみの悪魔たちだよ。きみは指示を出すだけ！ | 別擔心，上場戰鬥的是你的惡魔。你只要下指令就好！
focus 5
note: これがきみのパーティ。緑が[cus color=gold]HP[cus color=end]、青が[cus color=gold]MP[cus color=end]だよ。 | 這是你的隊伍。綠色是[cus color=gold]HP[cus color=end]，藍色是[cus color=gold]MP[cus color=end]。
unfocus
note: まずは[cus color=gold]攻撃[cus color=end]をタップしてみよう！ | 先點一下[cus color=gold]攻擊[cus color=end]試試看吧！
tap 1
