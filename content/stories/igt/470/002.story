# The park, to which the map has led
wendle smile: 期間限定の[cus color=gold]パーク[cus color=end]へようこそ！<BR>覚醒の素材がたくさん手に入るよ。 | 歡迎來到期間限定的[cus color=gold]樂園[cus color=end]！<BR>這裡能拿到很多覺醒素材喔。
leave
focus 0
note top: エリアを選んでクエストに挑みましょう。主を倒すと、次の難易度が開きます。 | 選擇區域挑戰任務吧。打倒區域的主人就能開啟下一個難度。
unfocus
