# The map's panel: floor 7 of the gate dungeon has opened
== 001
wendle smile: ゲートダンジョンの[cus color=gold]第7層[cus color=end]が開いたよ！<BR>サブパーティも、しっかり育てておこう。 | 異界之門的[cus color=gold]第7層[cus color=end]開放了！<BR>副隊也要好好培養喔。
focus 1
note bottom: 次の探索は、この階層から始められます。 | 下次探索可以從這一層開始。
