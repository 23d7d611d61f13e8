# The tutorial dungeon: moving
== 001
event TUT_START TUT_01
wendle smile: ようこそ、ダンジョンへ！歩き方を教えるね。 | 歡迎來到迷宮！我來教你怎麼走。
focus 0 tgt_wipe_0
note: この4つのボタンで移動します。<BR>左右と下は、その方を向いてから進みます。 | 用這4個按鈕移動。按左右或下方時，會先轉向再前進。
unfocus
note: まずは前へ進んでみましょう。 | 先試著往前走吧。
tap 1
wait 500
note: 移動のしかたは、メニューから変えられます。 | 移動方式可以從選單變更。
tap 3
wait 400
tap 4
wait 400
focus 5 tgt_wipe_1
note bottom: 好みの方法を選んだら、戻るボタンで閉じて先へ進みましょう。 | 選好喜歡的方式後，按返回鍵關閉並繼續前進吧。
unfocus
event TUT_END TUT_01
