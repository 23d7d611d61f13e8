# The tutorial dungeon: a door
== 001
event TUT_START TUT_04
focus 0 tgt_wipe_0
note bottom: 扉の向こうには特別な部屋があります。<BR>入ってみましょう。 | 門的另一頭是特別的房間。進去看看吧。
tap 1
event TUT_END TUT_04
