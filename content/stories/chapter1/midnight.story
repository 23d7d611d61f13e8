== before
music bgm_drama_danger
background drama_bg_tower.png
fade bin 15
cast driver unseen: 老運転士 | 司機老爺爺
cast eater unseen: 月喰らい | 噬月者
driver center voice=1: あと一分だけ、と頼んだんだ。<BR>最後の乗務を、あいつに見せてやりたくて。 | 我只求再給我一分鐘。<BR>我想讓她看看我最後一次值勤。
shake 2 20
effect eff_drama_encount behind
eater center voice=2: その一分が、じつに美味い。<BR>この街の明日は、残らず我がいただく。 | 那一分鐘實在美味。<BR>這座城的明天，我要吃得一點不剩。
dorrin right angry voice=3: 人の悲しみを、餌にするな。<BR>行くぞ。ここで夜を終わらせる！ | 不准拿人的悲傷當食物。<BR>上吧，就在這裡結束這個夜晚！
leave
fade wout 12
