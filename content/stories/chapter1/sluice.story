== before
music bgm_drama_unquiet
background drama_bg_canal.png
fade bin 15
narration: 水門のほうから、歌が聞こえる。<BR>運河が、逆さに流れはじめた。 | 水門那邊傳來了歌聲。<BR>運河開始倒著流了。
dorrin right voice=1: あの歌が、時間を上流へ押し戻している。<BR>聞き入ると、帰れなくなるぞ。 | 那首歌正把時間往上游推回去。<BR>聽得入迷的話，就回不來了。
fendra left angry voice=2: 耳をふさいで、走るよ！ | 摀住耳朵，跑吧！
sound STEP_RUN
leave
fade bout 15

== after
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 15
dorrin right surprised voice=1: 水門の奥に、[cus color=gold]ゲート[cus color=end]が開いている。<BR>せき止められた時間が、穴をあけたのか。 | 水門深處開了一道[cus color=gold]異界之門[cus color=end]。<BR>是被堵住的時間衝出了缺口嗎。
leave
fade bout 15
