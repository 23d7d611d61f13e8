# Chapter one: the last train has not come for seven nights, and no morning comes behind the town.
== before
music bgm_drama_search
background drama_bg_station.png
fade bin 20
narration: 第一章<BR>来ない終電 | 第一章<BR>不來的末班車
dorrin right voice=1: 駅の時計を見てくれ。零時一分前。<BR>もう七晩、あのままだ。 | 看看車站的時鐘，零點前一分鐘。<BR>已經整整七晚沒有動了。
fendra left sad voice=2: 終電が来ないから、夜が終わらないの。<BR>帰れない人の想いが、どんどん悪魔になってる。 | 末班車不來，夜晚就不會結束。<BR>回不了家的思念，接連變成了惡魔。
dorrin voice=3: 協会からの最初の仕事だ。<BR>まずは改札の悪魔をどけよう。 | 這是協會交給你的第一份工作。<BR>先把剪票口的惡魔趕走吧。
leave
fade bout 15

== after
music bgm_drama_quiet
background drama_bg_station.png
fade bin 15
fendra left surprised voice=1: 切符が落ちてる。行き先は……<BR>「[cus color=gold]昨日[cus color=end]」？ | 地上有張車票。目的地是……<BR>「[cus color=gold]昨天[cus color=end]」？
dorrin right voice=2: 持ち主を探そう。<BR>ここからは、ほかの召喚士の手も借りられる。 | 去找它的主人吧。<BR>從現在起，也能請其他召喚師幫忙。
leave
fade bout 15
