# The park: from the map's panel to its areas
== 001
wendle surprised: 夜の遊園地に、悪魔が集まってるみたい！ | 惡魔好像都聚集到夜晚的遊樂園了！
tap 0

== 002
wendle smile: 期間限定の[cus color=gold]パーク[cus color=end]へようこそ！<BR>覚醒の素材がたくさん手に入るよ。 | 歡迎來到期間限定的[cus color=gold]樂園[cus color=end]！<BR>這裡能拿到很多覺醒素材喔。
focus 0
note top: エリアを選んでクエストに挑みましょう。主を倒すと、次の難易度が開きます。 | 選擇區域挑戰任務吧。打倒區域的主人就能開啟下一個難度。
