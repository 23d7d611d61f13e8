# A friend's helper
== 001
note: [cus color=gold]助っ人[cus color=end]の番だよ。助っ人は指示がなくても、自分で考えて戦ってくれるんだ。 | 輪到[cus color=gold]幫手[cus color=end]了。幫手不需要指令，會自行判斷戰鬥。
