# A secret quest has appeared
== 001
wendle surprised: 隠しダンジョンが見つかったよ！ | 發現隱藏迷宮了！
wendle: しばらくすると消えちゃうから、早めに挑戦しよう。 | 過一陣子就會消失，趁早去挑戰吧。
