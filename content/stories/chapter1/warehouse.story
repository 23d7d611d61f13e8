== before
music bgm_drama_search
background drama_bg_canal.png
fade bin 15
sound DOOR
korvish right angry voice=1: 誰だ、俺の倉庫に妙な荷を積んだのは！<BR>開けたら中身は「明日の予定」ときた。 | 是誰在我的倉庫堆了怪貨！<BR>打開一看，裡面竟是「明天的行程」。
fendra left voice=2: 遠足、面接、誕生日……。<BR>街のみんなの明日が、ここに隠されてる。 | 遠足、面試、生日……<BR>全城的明天都被藏在這裡。
korvish voice=3: なら、届け直すまでだ。<BR>見張りの悪魔は任せたぞ、新入り！ | 那就重新送回去。<BR>看守的惡魔交給你了，新來的！
leave
fade bout 15

== after
music bgm_drama_quiet
background drama_bg_canal.png
fade bin 15
korvish right smile voice=1: いい腕だ。礼にこの[cus color=gold]勾玉[cus color=end]をやる。<BR>悪魔に持たせりゃ、ひと味ちがうぜ。 | 身手不錯。這顆[cus color=gold]勾玉[cus color=end]當作謝禮。<BR>讓惡魔帶著，可是大不相同喔。
leave
fade bout 15
