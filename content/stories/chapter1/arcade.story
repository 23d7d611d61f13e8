== before
music bgm_drama_unquiet
background drama_bg_street.png
fade bin 15
narration: 地下街の忘れ物置き場に、<BR>古い制帽がひとつ残されていた。 | 地下街的失物招領處，<BR>留著一頂舊制服帽。
fendra left voice=1: 運転士さんの帽子だ。<BR>中に写真がある。……奥さんかな。 | 是司機的帽子。<BR>裡面有張照片……是他太太吧。
dorrin right voice=2: 終電の運転士は、七日前が最後の乗務だった。<BR>偶然とは思えないな。 | 末班車的司機，七天前是最後一次值勤。<BR>我不認為這是巧合。
shake 1 12
sound KNOCK
fendra surprised voice=3: 待って、何か来る！<BR>帽子を取り返しに来たんだ！ | 等等，有東西過來了！<BR>牠們是來搶回帽子的！
leave
fade bout 15
