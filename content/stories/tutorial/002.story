# From the naming into the first battle.
music bgm_drama_danger
background drama_bg_street.png
effect eff_drama_encount behind
fade bin 20
fendra left smile voice=1: [sys user_name]、いい名前！<BR>わたしはフェンドラ。<BR>こっちの眼鏡はドリン。 | [sys user_name]，好名字！<BR>我是芬卓拉，<BR>這個戴眼鏡的是多林。
dorrin right voice=2: 契約は済んだ。僕の悪魔を貸そう。<BR>君は命令するだけでいい。 | 契約完成了。我的惡魔先借給你，<BR>你只要下命令就好。
sound EXPLOSION
shake 2 12
dorrin angry voice=3: 来るぞ。[cus color=gold]弱点[cus color=end]を突け。<BR>それが生き残る、いちばんの近道だ！ | 要來了。瞄準[cus color=gold]弱點[cus color=end]，<BR>那是活下來最快的方法！
leave
fade wout 12
