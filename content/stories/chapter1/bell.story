== before
music bgm_drama_danger
background drama_bg_tower.png
fade bin 15
cast bishop unseen: 鉄の司教 | 鋼鐵主教
bishop center voice=1: 鐘は鳴らさぬ。時が進まねば、誰も老いず、<BR>誰も死なぬ。これぞ完全なる秩序。 | 鐘不會響。時間不前進，就無人衰老、<BR>無人死去。這才是完美的秩序。
fendra left angry voice=2: それじゃ、傷も治らないよ。<BR>痛いままの今日が、ずっと続くだけ！ | 那樣的話，傷口也不會癒合。<BR>只是讓疼痛的今天永遠持續下去！
bishop voice=3: ならば、その覚悟を示すがよい。 | 那麼，就讓我看看你們的覺悟。
leave
fade wout 12
