# The map's panel: floor 5 of the gate dungeon has opened
== 001
wendle smile: ゲートダンジョンの[cus color=gold]第5層[cus color=end]が開いたよ！<BR>深いところほど、いい勾玉が眠ってるよ。 | 異界之門的[cus color=gold]第5層[cus color=end]開放了！<BR>越深的地方，沉睡著越好的勾玉喔。
focus 1
note bottom: 次の探索は、この階層から始められます。 | 下次探索可以從這一層開始。
