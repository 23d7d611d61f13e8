# The first battle is lost, and goes on
wendle surprised: わわっ、しっかりして！今回だけ、ぼくが治してあげる。 | 哇，振作一點！就這一次，我來幫你治療。
wendle: 弱点を突けば、きっと勝てるよ。もう一度！ | 只要攻擊弱點就一定能贏。再來一次！
