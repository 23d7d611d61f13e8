== before
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 25
narration: 運河の水面には、夕暮れの街が映っていた。<BR>空は、こんなに暗いのに。 | 運河的水面映著黃昏的街景，<BR>天空明明是這麼地暗。
ombra right voice=1: のぞきこまないほうがいい。<BR>昨日は、いつだって今日より優しいから。 | 最好別往裡面看。<BR>因為昨天，總是比今天溫柔。
fendra left surprised voice=2: オンブラさん！<BR>運転士のおじいさんを見なかった？ | 奧布菈小姐！<BR>妳有沒有看到一位司機老爺爺？
ombra voice=3: 見たわ。亡くした人に会いたいと泣いていた。<BR>そこへ、[cus color=gold]月喰らい[cus color=end]がささやいたの。 | 看到了。他哭著說想見過世的人。<BR>就在那時，[cus color=gold]噬月者[cus color=end]對他耳語。
ombra sad voice=4: 「明日をくれたら、昨日をやろう」と。 | 「把明天給我，我就給你昨天。」
fendra sad voice=5: ……わたしも、同じことを願った夜がある。<BR>だから、放っておけない。 | ……我也曾在某個夜裡許過同樣的願。<BR>所以，我不能不管。
fendra smile voice=6: 見ているだけは、もうおしまい。<BR>[sys user_name]、一緒に戦わせて！ | 我不要再只是旁觀了。<BR>[sys user_name]，讓我也一起戰鬥吧！
leave
joins 2 smile
fade bout 20
