# The first battle: the icons
focus turns
note: 右上の宝石は、このターンの[cus color=gold]行動回数[cus color=end]。1回で1つ、うまく決まれば半分だけ減るよ。 | 右上角的寶石是這回合的[cus color=gold]行動次數[cus color=end]。每次行動會減少1個，打得漂亮就只減半個。
note: 全部なくなると敵のターン。この調子で敵を倒そう！ | 全部用完就輪到敵方。照這樣把敵人打倒吧！
