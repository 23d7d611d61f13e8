# The map's panel: floor 3 of the gate dungeon has opened
== 001
wendle smile: ゲートダンジョンの[cus color=gold]第3層[cus color=end]が開いたよ！<BR>ここから先は、門番が待っているんだって。 | 異界之門的[cus color=gold]第3層[cus color=end]開放了！<BR>聽說再往前就有守門者在等著。
focus 1
note bottom: 次の探索は、この階層から始められます。 | 下次探索可以從這一層開始。
