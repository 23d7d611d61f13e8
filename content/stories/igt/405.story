# Auto battle and speed
== 001
focus 0
note: [cus color=gold]オート[cus color=end]を押すと、悪魔たちが自分で戦うよ。もう一度押せば元通り。 | 按下[cus color=gold]自動[cus color=end]，惡魔們就會自行判斷戰鬥。再按一次就能恢復。
focus 1
note: こっちは[cus color=gold]戦闘の速さ[cus color=end]。3段階で切り替えられるよ。 | 這個是[cus color=gold]戰鬥速度[cus color=end]，可以切換3個階段。
note: ぼくが説明をはさむと、オートは切れて速さも[cus color=gold]戻る[cus color=end]から、聞いたあとでまた押してね。 | 我插話說明時，自動會關閉，速度也會[cus color=gold]恢復[cus color=end]，聽完後再按一次就好。
