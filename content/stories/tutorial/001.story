# A new player's first story, before they have a name.
cast girl fendra: 薬箱の少女 | 背藥箱的少女
cast youth dorrin: 眼鏡の青年 | 戴眼鏡的青年

music bgm_drama_quiet
background drama_bg_street.png
fade bin 30
narration: 終電を逃した夜。<BR>街から、人の声が消えていた。 | 錯過末班車的那一夜，<BR>街上的人聲消失了。
sound CALL_MESSAGE
picture phone
sound OPENING_PHONE_VFX01
narration: ポケットの中で、<BR>入れた覚えのないアプリが目を覚ます。 | 口袋裡，一個從沒安裝過的<BR>應用程式醒了過來。
sound OPENING_PHONE_VFX02
picture
sound STEP_RUN
girl left surprised voice=1: いた！　ねえ、そこのあなた！<BR>その画面、光って見えてる？ | 找到了！喂，那邊的你！<BR>你看得見那個畫面在發光嗎？
youth right voice=2: 落ち着け、フェンドラ。<BR>ここを歩けるなら、答えは出ている。 | 冷靜點，芬卓拉。<BR>能走在這裡，答案很明顯了。
girl sad voice=3: ……そうだね。ここは街の裏側。<BR>捨てられた想いが、[cus color=gold]悪魔[cus color=end]になる場所なの。 | ……也是。這裡是城市的背面，<BR>是被拋棄的思念化為[cus color=gold]惡魔[cus color=end]的地方。

music bgm_drama_danger
effect eff_drama_encount behind
shake 2 15
stranger center voice=4: ミツケタ……。<BR>アタラシイ、ニンゲンノ、ニオイ……。 | 找到了……<BR>是新的……人類的氣味……
youth angry voice=5: もう嗅ぎつけたか。<BR>君、走れるな？　ここは僕らが引き受ける。 | 已經被聞到了嗎。<BR>你還跑得動吧？這裡交給我們。
answer +1: ふたりを置いては行けない | 我不能丟下你們
answer: 何が起きているのか教えて | 先告訴我發生了什麼事
answer -1: 面白くなってきた | 事情變得有趣了
choose must
[1] girl smile voice=6: ふふ、お人よし。<BR>アプリがあなたを選んだわけ、わかったかも。 | 呵呵，真是個好心人。<BR>我好像知道它為什麼選上你了。
[2] girl voice=7: そのアプリは、悪魔と話して、呼び出す道具。<BR>選ばれた人にしか見えないの。 | 那個程式能和惡魔交談、召喚他們。<BR>只有被選上的人才看得見。
[3] girl surprised voice=8: この状況で笑うの？<BR>……案外、向いてるのかも。 | 這種時候你還笑得出來？<BR>……說不定你意外地適合。
youth voice=9: 逃げないのなら、戦ってもらう。<BR>今夜から君も[cus color=gold]召喚士[cus color=end]だ。 | 既然不逃，那就一起戰鬥。<BR>從今晚起，你也是[cus color=gold]召喚師[cus color=end]了。
girl smile voice=10: 契約に要るものは、ひとつだけ。<BR>さあ、あなたの名前を教えて！ | 訂下契約只需要一樣東西。<BR>來，告訴我你的名字吧！
leave
fade bout 20
