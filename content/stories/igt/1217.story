# The map's panel: floor 9 of the gate dungeon has opened
== 001
wendle smile: ゲートダンジョンの[cus color=gold]第9層[cus color=end]が開いたよ！<BR>ここまで来た召喚士は、ほんのひと握りだよ。 | 異界之門的[cus color=gold]第9層[cus color=end]開放了！<BR>能走到這裡的召喚師可是寥寥無幾。
focus 1
note bottom: 次の探索は、この階層から始められます。 | 下次探索可以從這一層開始。
