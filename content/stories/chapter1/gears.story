== before
music bgm_drama_unquiet
background drama_bg_tower.png
fade bin 15
dorrin right voice=1: 街じゅうの時計は、この塔に合わせて動く。<BR>ここが止まれば、すべてが止まる。 | 全城的時鐘都跟著這座塔走。<BR>這裡一停，一切都會停下。
fendra left surprised voice=2: 歯車に、切符がびっしり挟まってる！<BR>あれ全部、誰かの「昨日」なんだ。 | 齒輪裡塞滿了車票！<BR>那些全都是某個人的「昨天」。
dorrin voice=3: 一枚ずつ抜いて、上を目指そう。 | 一張一張抽出來，往上走吧。
leave
fade bout 15

== after
music bgm_drama_quiet
background drama_bg_tower.png
fade bin 15
animation link
tansy left smile remote voice=1: 見て！　遊園地の観覧車が回りだしたよ。<BR>少しずつ、時間が戻ってきてる！ | 快看！遊樂園的摩天輪轉起來了。<BR>時間正一點一點地回來！
animation link_end
leave
fade bout 15
