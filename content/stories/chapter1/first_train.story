== before
music bgm_drama_sadly
background drama_bg_station.png
fade bin 30
cast driver unseen: 老運転士 | 司機老爺爺
narration: 止まっていた秒針が、また動きだした。 | 停住的秒針，又開始走動了。
fendra left voice=1: おじいさん、忘れ物。<BR>帽子と、中の写真。 | 老爺爺，您的失物。<BR>帽子，還有裡面的照片。
driver center voice=2: ……そうか。あいつは四十年、<BR>ずっとここで見ていてくれたんだな。 | ……這樣啊。四十年來，<BR>她一直都在這裡看著我啊。
driver voice=3: お待たせしました。<BR>最終列車、「[cus color=gold]明日[cus color=end]」行き。発車します。 | 讓各位久等了。<BR>開往「[cus color=gold]明天[cus color=end]」的末班列車，即將發車。
leave
fade wout 30
music bgm_drama_quiet
background drama_bg_street.png
fade win 30
sound CHIME
narration: 七晩ぶりの鐘が、零時を告げた。 | 睽違七晚的鐘聲，宣告了零點。
dorrin right smile voice=4: 初仕事、合格だ。<BR>じきに始発が来る。君も帰れるぞ。 | 第一份工作，及格了。<BR>首班車就快來了，你也能回家了。
fendra left smile voice=5: [sys user_name]、また今夜、駅前で。<BR>……ふふ、「また今夜」って、いい言葉だね。 | [sys user_name]，今晚再到站前見。<BR>……呵呵，「今晚再見」真是句好話。
leave
narration: 第一章　完 | 第一章　完
animation to_be_continued
fade bout 30
