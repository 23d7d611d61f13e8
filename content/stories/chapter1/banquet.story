== before
music bgm_drama_danger
background drama_bg_canal.png
fade bin 15
cast princess unseen: 毒沼の姫 | 毒沼公主
princess center voice=1: ようこそ、終わらない宴へ。<BR>流れない水は、よどんで甘くなるのよ。 | 歡迎來到永不散場的宴席。<BR>不流動的水，越混濁就越甜美喔。
princess voice=2: 明日なんて、つらいことばかりでしょう？<BR>あなたも、ここで眠っていきなさいな。 | 明天不是只有痛苦的事嗎？<BR>你也在這裡睡下吧。
answer +1: 明日を待っている人がいる | 有人正等著明天
answer: つらくても、自分で決める | 就算痛苦，我也要自己決定
answer -1: 同じ夜には、もう飽きた | 同樣的夜晚我已經膩了
choose must
sound DRINKING
princess voice=3: つまらない子。<BR>では、毒の杯をどうぞ。 | 真是無趣的孩子。<BR>那麼，請喝下這杯毒酒吧。
leave
fade wout 12

== after
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 15
velka right voice=1: 水が流れはじめました。<BR>運転士さんは、時計塔へ連れていかれたようです。 | 水開始流動了。<BR>司機先生似乎被帶去了鐘塔。
velka smile voice=2: 丘の社で、腕を磨いていきなさい。<BR>迷ったら、いつでも道を教えます。 | 先到山丘的神社磨練本領吧。<BR>迷路的話，我隨時為你指路。
leave
fade bout 15
