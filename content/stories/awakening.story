# What a summoner finds behind the trial: a part for each, by their ids.
== 1
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 15
dorrin left surprised voice=1: ……手が震えている。<BR>熱くならないのが、僕の強さだったのに。 | ……我的手在發抖。<BR>我一直以為，不激動才是我的長處。
dorrin smile voice=2: どうしても、勝ちたかったんだ。<BR>静かな水も、底では流れているらしい。 | 因為我無論如何都想贏。<BR>看來平靜的水，底下也在流動。
awakens 1 smile
fade bout 15

== 2
music bgm_drama_quiet
background drama_bg_street.png
fade bin 15
fendra left sad voice=1: 薬箱、からっぽになっちゃった。<BR>もう、何も持っていないのに。 | 藥箱已經空了。<BR>我明明什麼都沒有了。
fendra surprised voice=2: ……あれ？　傷がふさがっていく。<BR>効いていたのは、薬だけじゃなかったんだ。 | ……咦？傷口正在癒合。<BR>原來有效的不只是藥啊。
awakens 2 smile
fade bout 15

== 3
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 15
korvish left voice=1: 殴って、謝って、また殴って。<BR>それで分かり合えると思ってた。 | 打一拳，道個歉，再打一拳。<BR>我以為這樣就能互相理解。
korvish smile voice=2: 今日は拳を下ろしたら、声が聞こえた。<BR>……遅くなって、悪かったな。 | 今天放下拳頭，才聽見了聲音。<BR>……這麼晚才懂，對不起啊。
awakens 3 smile
fade bout 15

== 4
music bgm_drama_quiet
background drama_bg_tower.png
fade bin 15
ombra left voice=1: わたくし、この戦いは負けると占いました。<BR>悪い知らせは、外したことがありません。 | 我占卜過，這一戰會輸。<BR>壞消息，我從來沒有算錯過。
ombra smile voice=2: ……外れましたわ。<BR>夜の向こうが見えたのは、初めてです。 | ……居然算錯了。<BR>這是我第一次看見黑夜的另一頭。
awakens 4 smile
fade bout 15

== 5
music bgm_drama_quiet
background drama_bg_street.png
fade bin 15
tansy left surprised voice=1: はあ、はあ……。ねえ、聞いた？<BR>すごい召喚士が、試練を越えたんだって！ | 呼、呼……欸，你聽說了嗎？<BR>有個厲害的召喚師通過試煉了！
tansy smile voice=2: ……あ、それ、あたしだ！<BR>自分のうわさを運ぶのは、初めてだよ。 | ……啊，那就是我嘛！<BR>我還是第一次傳自己的消息。
awakens 5 smile
fade bout 15

== 6
music bgm_drama_quiet
background drama_bg_tower.png
fade bin 15
velka left voice=1: 迷った悪魔には、帰り道を教えてきたわ。<BR>なのに、わたしは岬から動かなかった。 | 我一直替迷路的惡魔指引歸途。<BR>自己卻從沒離開過海角。
velka smile voice=2: 灯りは、持って歩いてもいいのよね。<BR>さあ、次はどこを照らしましょうか。 | 燈火也是可以帶著走的吧。<BR>來，接下來要照亮哪裡呢？
awakens 6 smile
fade bout 15

== 7
music bgm_drama_quiet
background drama_bg_station.png
fade bin 15
wendle left surprised voice=1: あれれ、工具がひとりでに動いてる！<BR>直してあげた悪魔たちだね？ | 咦咦，工具自己動起來了！<BR>是我修好的那些惡魔吧？
wendle smile voice=2: 今度は、ぼくを直してくれたの？<BR>前より調子がいいよ！ | 這次換你們來修好我了嗎？<BR>感覺比以前還要順呢！
awakens 7 smile
fade bout 15

== 11
cast hero male: [sys user_name] | [sys user_name]
music bgm_drama_quiet
background drama_bg_station.png
fade bin 15
fendra left surprised voice=1: 今の、見た？　アプリが光る前に、<BR>悪魔のほうから来てくれたよ。 | 剛才看到了嗎？應用程式還沒發光，<BR>惡魔就自己過來了。
dorrin right smile voice=2: もう、呼んでいるだけじゃない。<BR>君は、呼ばれてもいるんだ。 | 你不再只是呼喚他們，<BR>他們也在呼喚你。
hero center smile voice=3: …………聞こえる。 | …………我聽見了。
awakens 11 smile
fade bout 15

== 12
cast heroine female: [sys user_name] | [sys user_name]
music bgm_drama_quiet
background drama_bg_station.png
fade bin 15
fendra left surprised voice=1: 今の、見た？　アプリが光る前に、<BR>悪魔のほうから来てくれたよ。 | 剛才看到了嗎？應用程式還沒發光，<BR>惡魔就自己過來了。
dorrin right smile voice=2: もう、呼んでいるだけじゃない。<BR>君は、呼ばれてもいるんだ。 | 你不再只是呼喚他們，<BR>他們也在呼喚你。
heroine center smile voice=3: …………聞こえる。 | …………我聽見了。
awakens 12 smile
fade bout 15
