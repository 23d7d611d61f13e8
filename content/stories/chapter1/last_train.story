== before
music bgm_drama_danger
background drama_bg_station.png
fade bin 15
cast ogre unseen: かまど鬼 | 灶鬼
shake 2 15
ogre center voice=1: ホームには入れん。あの人の罐を、<BR>四十年焚いてきたのは、このオレだ。 | 不准進月台。那個人的鍋爐，<BR>可是我燒了四十年的。
ogre voice=2: 終電が出れば、あの人の仕事は終わる。<BR>終わらせて、たまるか！ | 末班車一開，他的工作就結束了。<BR>我怎麼能讓它結束！
answer +1: みんな、家に帰りたいんだ | 大家都想回家啊
answer -1: なら、力ずくで通る | 那我就硬闖過去
choose must
[1] ogre voice=3: ……わかっている。だが、どけん！ | ……我知道。但我不能讓開！
[2] ogre voice=4: いい度胸だ。灰にしてやる！ | 好膽量。我要把你燒成灰！
leave
fade wout 12

== after
music bgm_drama_sadly
background drama_bg_station.png
fade bin 20
cast ogre unseen: かまど鬼 | 灶鬼
ogre center voice=1: あの人は、運河へ行った。<BR>水に映る「昨日」を、毎晩のぞいている……。 | 那個人去了運河。<BR>他每晚都望著映在水裡的「昨天」……
dorrin right voice=2: [sys user_name]、橋を渡ろう。<BR>今の君なら、街のどこへでも行ける。 | [sys user_name]，過橋去吧。<BR>現在的你，城裡哪裡都去得了。
leave
fade bout 15
