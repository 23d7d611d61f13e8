# A secret quest has appeared
== 001
wendle surprised: シークレットクエストが見つかったよ！ | 發現秘密任務了！
wendle: しばらくすると消えちゃうから、早めに挑戦しよう。 | 過一陣子就會消失，趁早去挑戰吧。
