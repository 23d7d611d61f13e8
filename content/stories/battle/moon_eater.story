cast eater unseen: 月喰らい | 噬月者

== before
enemy 1 CAM_DRAMA_BOSS1
wait 1500
eater left voice=1: ほう、ここまで来たか。<BR>だが、もう十五秒しか残しておらんぞ。 | 哦，居然走到這裡來了。<BR>不過，我只留下十五秒了。
dorrin right voice=2: 十五秒あれば充分だ。<BR>君、合図を。 | 有十五秒就夠了。<BR>由你來下令吧。

== after
enemy 1 CAM_DRAMA_BOSS1
eater left voice=1: ……腹のなかで、秒針が動きだした。<BR>あの一分は、まだ生きておったか。 | ……肚子裡的秒針又走起來了。<BR>原來那一分鐘還活著啊。
eater voice=2: こう騒がれては、うまくもない。<BR>返すぞ。明日も、明後日もな。 | 吵成這樣，再美味也吃不下。<BR>還給你們吧，明天也好，後天也好。
