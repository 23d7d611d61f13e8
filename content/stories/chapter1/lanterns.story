== before
music bgm_drama_search
background drama_bg_street.png
fade bin 15
sound STEP_RUN
tansy left surprised voice=1: どいてどいて！　配達中なの！<BR>……って、その切符！ | 讓開讓開！我在送貨！<BR>……咦，那張車票！
tansy voice=2: あたしはタンジー。同じ切符を、<BR>提灯たちが配って歩いてるんだよ。 | 我是坦希。那些燈籠<BR>正到處發一模一樣的車票呢。
dorrin right voice=3: 悪魔は話の通じる相手だ。<BR>倒す前に、声をかけてみるといい。 | 惡魔是可以溝通的。<BR>打倒之前，不妨先和牠們談談。
leave
fade bout 15

== after
music bgm_drama_quiet
background drama_bg_street.png
fade bin 15
cast lantern unseen: 迷い提灯 | 迷途燈籠
lantern center voice=1: タノマレタ、ダケ……。<BR>チカガイノ、オジイサンニ……。 | 我們只是……受人之託……<BR>是地下街的……老爺爺……
dorrin right voice=2: 地下街か。仲間が増えたなら、<BR>[cus color=gold]合体[cus color=end]で備えておこう。 | 地下街嗎。夥伴變多的話，<BR>就先用[cus color=gold]合體[cus color=end]做好準備吧。
leave
fade bout 15
